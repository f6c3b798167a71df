#pragma once

#include <algorithm>
#include <vector>

#include "engine/tree/Action.h"

namespace engine {

// Calls its handlers at once, in the order in which they were added. One that is removed meanwhile is
// skipped, one that is added meanwhile waits for the next raise, one that fails is logged and the others
// still run. A handler ends with the component that owns it; a free one lives until it is removed.
//   GameManager::OnLanguageChanged->Add({this, &Home::Refresh});
template <class... Args>
class Event {
 public:
  using Handler = ActionWith<Args...>;

  void Add(Handler handler) { handlers.push_back(std::move(handler)); }
  // For a place that runs again and again, and wants to be called once.
  void AddOnce(Handler handler) {
    Remove(handler);
    Add(std::move(handler));
  }
  // Takes out the newest handler with this owner and operation.
  void Remove(const Handler& handler) {
    for (size_t i = handlers.size(); i-- > 0;) {
      if (handlers[i] && handlers[i].SameAs(handler)) {
        handlers[i] = nullptr;
        Tidy();
        return;
      }
    }
  }
  bool Has(const Handler& handler) const {
    for (const Handler& known : handlers) {
      if (known && known.SameAs(handler)) return true;
    }
    return false;
  }
  void Clear() {
    for (Handler& handler : handlers) handler = nullptr;
    Tidy();
  }
  bool IsEmpty() const {
    return std::none_of(handlers.begin(), handlers.end(), [](const Handler& h) { return bool(h); });
  }

  void Raise(Args... args) {
    ++raising;
    for (size_t i = 0, count = handlers.size(); i < count; ++i) {
      Handler handler = handlers[i];  // the list may grow while it runs
      handler(args...);
    }
    --raising;
    Tidy();
  }

  // The list as it is, leaving this one empty: for calls that were kept for later.
  std::vector<Handler> Take() {
    std::vector<Handler> taken = handlers;
    Clear();
    return taken;
  }

 private:
  void Tidy() {
    if (raising == 0) std::erase_if(handlers, [](const Handler& h) { return !h; });
  }

  std::vector<Handler> handlers;
  int raising = 0;
};

}  // namespace engine
