#pragma once

#include <functional>
#include <memory>
#include <utility>

namespace engine {

class PerLaunchBase {
 public:
  // Called once the last node of a launch is gone.
  static void ResetAll() {
    for (PerLaunchBase* value = first; value; value = value->next) value->Reset();
  }

 protected:
  PerLaunchBase() : next(std::exchange(first, this)) {}
  ~PerLaunchBase() = default;
  PerLaunchBase(const PerLaunchBase&) = delete;
  virtual void Reset() = 0;

 private:
  static inline constinit PerLaunchBase* first = nullptr;
  PerLaunchBase* next;
};

// A static value that starts afresh with every launch of the app:
//   static inline PerLaunch<int> currentStoryNumber{1};
// Reads and writes like the value itself; * and -> reach it where the language asks for more.
template <class T>
class PerLaunch final : PerLaunchBase {
 public:
  template <class... Initial>
  explicit(sizeof...(Initial) == 0) PerLaunch(Initial... initial)
      : fresh([=] { return std::unique_ptr<T>(new T{initial...}); }), value(fresh()) {}

  operator T&() { return *value; }
  operator const T&() const { return *value; }
  T& operator*() { return *value; }
  T* operator->() { return value.get(); }
  template <class U>
  PerLaunch& operator=(U&& other) {
    *value = std::forward<U>(other);
    return *this;
  }
  template <class U>
  T& operator+=(const U& other) {
    return *value += other;
  }
  template <class U>
  T& operator-=(const U& other) {
    return *value -= other;
  }

 private:
  void Reset() override { value = fresh(); }

  std::function<std::unique_ptr<T>()> fresh;
  std::unique_ptr<T> value;
};

}  // namespace engine
