#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <tuple>
#include <type_traits>
#include <typeinfo>

#include "engine/app/Failure.h"
#include "engine/tree/Ref.h"

namespace engine {

// A stored callback. It names its owner and does nothing once the owner is gone:
//   popup->SetInfo(notice, {this, &Home::OnYes});
//   row->chosen = {this, &Home::Open, story.id};          // values given here come first
//   row->chosen = {this, [this, id = story.id] { Open(id); }};
// One that must outlive its maker holds values only, nothing of a node:
//   Action::Free(&ResumeStory, chapter);
template <class... Args>
class ActionWith {
 public:
  ActionWith() = default;
  ActionWith(std::nullptr_t) {}

  template <class Owner, class Class, class Result, class... Params, class... Bound>
  requires std::is_base_of_v<Class, Owner> ActionWith(Owner* owner, Result (Class::*method)(Params...),
                                                      Bound... bound) {
    auto call = [target = static_cast<Class*>(owner), method, bound...](Args... args) {
      if constexpr (std::is_invocable_v<decltype(method), Class*, Bound..., Args...>) {
        (target->*method)(bound..., std::forward<Args>(args)...);
      } else {
        (target->*method)(bound...);  // a handler that does not care what was said
      }
    };
    body = std::make_shared<Body>(Body{std::move(call), Ref<Object>(owner), true, IdentityOf(method)});
  }

  template <class Owner, class F>
  requires std::derived_from<Owner, Object> &&
      (!std::is_member_function_pointer_v<F>)ActionWith(Owner* owner, F function) {
    body = std::make_shared<Body>(Body{Accepting(std::move(function)), Ref<Object>(owner), true, {}});
  }

  template <class F, class... Bound>
  static ActionWith Free(F function, Bound... bound) {
    static_assert((!std::is_pointer_v<Bound> && ...),
                  "a free action outlives what a pointer shows: pass a Ref");
    static_assert(std::is_pointer_v<F> || std::is_empty_v<F>,
                  "a free action captures nothing: pass its values after the function");
    ActionWith action;
    Identity identity{};
    if constexpr (std::is_pointer_v<F>) identity = IdentityOf(function);
    action.body = std::make_shared<Body>(Body{Accepting([function, bound...](Args... args) {
                                                if constexpr (std::is_invocable_v<F, Bound..., Args...>) {
                                                  function(bound..., std::forward<Args>(args)...);
                                                } else {
                                                  function(bound...);
                                                }
                                              }),
                                              Ref<Object>(), false, identity});
    return action;
  }

  // Set, and its owner still there.
  explicit operator bool() const { return body && (!body->owned || body->owner); }

  // A failure inside is logged and ends only that call.
  void operator()(Args... args) const {
    if (!*this) return;
    auto kept = body;  // the call may replace or clear this very action
    Failure::Guard("action", [&] { kept->call(std::forward<Args>(args)...); });
  }

  // The same operation of the same owner.
  bool SameAs(const ActionWith& other) const {
    if (!body || !other.body) return body == other.body;
    return body == other.body || (body->identity != Identity{} && body->identity == other.body->identity &&
                                  body->owner.Identity() == other.body->owner.Identity());
  }

 private:
  using Identity = std::array<unsigned char, 2 * sizeof(void*) + sizeof(size_t)>;
  struct Body {
    std::function<void(Args...)> call;
    Ref<Object> owner;
    bool owned;
    Identity identity;
  };

  template <class F>
  static std::function<void(Args...)> Accepting(F function) {
    if constexpr (std::is_invocable_v<F&, Args...>) {
      return function;
    } else {
      return [function = std::move(function)](Args...) mutable { function(); };
    }
  }
  template <class P>
  static Identity IdentityOf(P pointer) {
    Identity identity{};
    static_assert(sizeof(P) <= 2 * sizeof(void*));
    std::memcpy(identity.data(), &pointer, sizeof(P));
    size_t type = typeid(P).hash_code();
    std::memcpy(identity.data() + 2 * sizeof(void*), &type, sizeof(type));
    return identity;
  }

  std::shared_ptr<const Body> body;
};

using Action = ActionWith<>;

}  // namespace engine
