#pragma once

#include <fmt/format.h>

#include <string>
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
  PerLaunchBase& operator=(const PerLaunchBase&) = delete;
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
  PerLaunch() : value(new T{}), renew([](const T*) { return new T{}; }) {}
  template <class First, class... More>
  PerLaunch(First first, More... more)
      : fresh(new T{first, more...}),
        value(new T(*fresh)),
        renew([](const T* fresh) { return new T(*fresh); }) {}

  operator T&() { return *value; }
  operator const T&() const { return *value; }
  T& operator*() { return *value; }
  T* operator->() { return value; }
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
  friend bool operator==(const PerLaunch& a, std::string_view b) requires std::is_same_v<T, std::string> {
    return *a.value == b;
  }

 private:
  void Reset() override { delete std::exchange(value, renew(fresh)); }

  // Plain pointers, since this is compiled for hundreds of values; the last ones live until the program ends.
  const T* fresh = nullptr;  // none when it begins empty
  T* value;
  T* (*renew)(const T* fresh);
};

}  // namespace engine

template <class T>
struct fmt::formatter<engine::PerLaunch<T>> : fmt::formatter<T> {
  template <class Context>
  auto format(const engine::PerLaunch<T>& value, Context& context) const {
    return fmt::formatter<T>::format(static_cast<const T&>(value), context);
  }
};
