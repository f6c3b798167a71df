#pragma once

#include <coroutine>
#include <exception>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/tree/Ref.h"

namespace engine {

class Component;
class TaskRun;

// Work that goes on over several frames:
//   Task Tips::Show(float first) {
//     co_await Seconds(first);
//     co_await FadeIn();              // a step of this very task
//     co_await Start(Sparkle());      // another task, which goes on if this one is stopped
//   }
//   Start(Show(2));
// Starting one runs it at once up to its first wait. It ends with its component, or when that is switched
// off. A task is a named function with its parameters by value: what it refers to must still be there later,
// so nodes come as Ref, texts as std::string.
class Task {
 public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  Task() = default;
  Task(Task&& other) noexcept;
  Task& operator=(Task&& other) noexcept;
  ~Task();

  // By hand: runs to the next wait; false once the task has finished. Await Yielded() to wait as it does.
  bool Advance();
  class Wait& Yielded() const;

  // co_await of another task function: runs it as a step of this task.
  bool await_ready() const { return !coroutine; }
  std::coroutine_handle<> await_suspend(Handle caller);
  void await_resume();

 private:
  friend class TaskRun;
  explicit Task(Handle coroutine) : coroutine(coroutine) {}
  Handle coroutine;
  std::shared_ptr<TaskRun> byHand;
};

// Something to co_await. Conditions live in the waiting task itself, so that waiting allocates nothing.
class Wait {
 public:
  enum class Until { NextFrame, EndOfFrame, GameTime, RealTime, Condition, OtherTask };

  explicit Wait(Until until, double amount = 0) : until(until), amount(amount) {}
  virtual ~Wait() = default;
  bool await_ready() { return until >= Until::Condition && Holds(); }
  void await_suspend(Task::Handle waiting);
  void await_resume() {}

 protected:
  virtual bool Holds() { return true; }

 private:
  friend class TaskRun;
  Until until;
  double amount;  // frames or seconds
};

// The next frame's turn of the tasks.
inline Wait NextFrame() { return Wait(Wait::Until::NextFrame, 1); }
inline Wait Frames(int count) { return Wait(Wait::Until::NextFrame, count); }
// After layout and drawing of this frame.
inline Wait EndOfFrame() { return Wait(Wait::Until::EndOfFrame); }
// Of game time: for ever at a time scale of 0.
inline Wait Seconds(double seconds) { return Wait(Wait::Until::GameTime, seconds); }
inline Wait RealSeconds(double seconds) { return Wait(Wait::Until::RealTime, seconds); }

// Tested at once, then once a frame: co_await Until([&] { return loaded; });
template <class Condition>
class Until final : public Wait {
 public:
  explicit Until(Condition condition) : Wait(Wait::Until::Condition), condition(std::move(condition)) {}

 private:
  bool Holds() override { return condition(); }
  Condition condition;
};

// A task under way. Waiting for it ends when it has finished, failed or been stopped.
class TaskHandle {
 public:
  TaskHandle() = default;
  explicit TaskHandle(std::weak_ptr<TaskRun> run) : run(std::move(run)) {}

  // The step under way still finishes, also when the task stops itself. Harmless when it is over.
  void Stop();
  bool IsRunning() const;

  auto operator co_await() const {
    class Over final : public Wait {
     public:
      explicit Over(std::weak_ptr<TaskRun> run) : Wait(Wait::Until::OtherTask), other(std::move(run)) {}

     private:
      bool Holds() override { return !other.IsRunning(); }
      TaskHandle other;
    };
    return Over(run);
  }

 private:
  std::weak_ptr<TaskRun> run;
};

struct Task::promise_type {
  promise_type() = default;
  // A task that is a component's own operation may only run on that very component.
  template <class Self, class... Rest>
  requires std::is_base_of_v<Object, Self>
  explicit promise_type(Self& self, const Rest&...) : runsOn(&self) {}

  Task get_return_object() { return Task(Handle::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  auto final_suspend() noexcept {
    struct Back {
      bool await_ready() noexcept { return false; }
      std::coroutine_handle<> await_suspend(Handle finished) noexcept {
        Handle caller = finished.promise().caller;
        return caller ? std::coroutine_handle<>(caller) : std::noop_coroutine();
      }
      void await_resume() noexcept {}
    };
    return Back{};
  }
  void return_void() {}
  void unhandled_exception() { failure = std::current_exception(); }

  const Object* runsOn = nullptr;  // only compared
  TaskRun* run = nullptr;
  Handle caller;
  std::exception_ptr failure;
};

// What must not be a parameter of a task: references, text views, and pointers to nodes or components, all of
// which may be gone by the next frame. A lambda would lose what it has captured.
template <class T>
inline constexpr bool MayStayInTask = !std::is_reference_v<T> && !std::is_same_v<T, std::string_view> &&
                                      !(std::is_pointer_v<T> && std::is_class_v<std::remove_pointer_t<T>>);

}  // namespace engine

template <class Self, class... Params>
requires std::is_class_v<std::remove_cvref_t<Self>>
struct std::coroutine_traits<engine::Task, Self&, Params...> {
  static_assert(std::is_base_of_v<engine::Object, std::remove_cvref_t<Self>>,
                "a task is a named function or a component's operation, with its parameters by value");
  static_assert((engine::MayStayInTask<Params> && ...),
                "a task takes its parameters by value: Ref, std::string");
  using promise_type = engine::Task::promise_type;
};

template <class First, class... Params>
requires(!std::is_reference_v<First> ||
         !std::is_class_v<std::remove_cvref_t<First>>) struct std::coroutine_traits<engine::Task, First,
                                                                                    Params...> {
  static_assert((engine::MayStayInTask<First> && ... && engine::MayStayInTask<Params>),
                "a task takes its parameters by value: Ref, std::string");
  using promise_type = engine::Task::promise_type;
};
