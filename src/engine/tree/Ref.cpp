#include "engine/tree/Ref.h"

#include <vector>

namespace engine {

// Slots are never given back to the system: a Ref may be asked long after everything else is gone.
struct Object::Slots {
  std::vector<uint32_t> free;
  uint32_t used = 0, size = 0;

  uint32_t Take() {
    if (!free.empty()) {
      uint32_t slot = free.back();
      free.pop_back();
      return slot;
    }
    if (used == size) {
      uint32_t larger = size ? size * 2 : 1024;
      auto* numbers = new uint32_t[larger]();
      std::copy(generations, generations + used, numbers);
      delete[] generations;
      generations = numbers;
      size = larger;
    }
    return used++;
  }
  static Slots& All() {
    static auto* all = new Slots;
    return *all;
  }
};

Object::Object() : slot(Slots::All().Take()), generation(++generations[slot]) {}

Object::~Object() { Forget(); }

void Object::Forget() {
  if (generations[slot] != generation) return;
  ++generations[slot];
  Slots::All().free.push_back(slot);
}

}  // namespace engine
