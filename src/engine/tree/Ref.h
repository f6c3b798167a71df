#pragma once

#include <concepts>
#include <cstdint>
#include <stdexcept>
#include <type_traits>

namespace engine {

// What a Ref can point to: nodes and components. Each has a slot whose number changes when it is destroyed.
class Object {
 public:
  virtual ~Object();
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  // Destruction has been asked for; until the end of the frame all else still works.
  bool IsDying() const { return dying; }
  // A number that no other object of this launch has or had.
  uint64_t Identity() const { return uint64_t(slot) << 32 | generation; }

 protected:
  Object();
  // From here on every Ref to this reads as none.
  void Forget();
  bool dying = false;

 private:
  template <class>
  friend class Ref;
  friend class Lifecycle;
  struct Slots;
  static bool Lives(uint32_t slot, uint32_t generation) { return generations[slot] == generation; }
  static inline uint32_t* generations = nullptr;

  uint32_t slot, generation;
};

// What reading through a Ref to nothing throws; the step that did it ends there.
struct MissingObject : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// Points to a node or component, or to an interface that one has, and reads as none once that is destroyed.
template <class T>
class Ref {
 public:
  using Type = T;

  Ref() = default;
  Ref(std::nullptr_t) {}
  template <class U>
  requires std::convertible_to<U*, T*> Ref(U* object) : target(object) {
    if (object) {
      slot = static_cast<const Object*>(object)->slot;
      generation = static_cast<const Object*>(object)->generation;
    }
  }
  template <class U>
  requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(other.Get()) {}

  T* Get() const { return target && Object::Lives(slot, generation) ? target : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  operator T*() const { return Get(); }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* object = Get()) return *object;
    throw MissingObject("reached for something that is not there (any more)");
  }
  // Also of a destroyed one: lists use it to find what they hold.
  uint64_t Identity() const { return uint64_t(slot) << 32 | generation; }
  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a.Get(); }
  template <class U>
  friend bool operator==(const Ref& a, U* b) {
    return a.Get() == b;
  }

 private:
  T* target = nullptr;
  uint32_t slot = 0, generation = 0;
};

}  // namespace engine
