#pragma once

#include <random>

#include "engine/app/PerLaunch.h"

namespace engine {

// The one source of chance, so that a seed repeats a whole session.
class Random {
 public:
  static void Seed(uint64_t seed) { generator->seed(seed); }
  // From low up to but without high; low when there is nothing between.
  static int Range(int low, int high) {
    return high <= low ? low : std::uniform_int_distribution<int>(low, high - 1)(*generator);
  }
  static float Range(float low, float high) { return low + (high - low) * Value(); }
  // From 0 to 1.
  static float Value() { return float((*generator)() >> 40) / float((1 << 24) - 1); }
  template <class List>
  static void Shuffle(List& list) {
    for (int i = int(std::size(list)); i > 1; --i) std::swap(list[i - 1], list[Range(0, i)]);
  }

 private:
  static inline PerLaunch<std::mt19937_64> generator{std::random_device{}()};
};

}  // namespace engine
