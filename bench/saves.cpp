/*
 * Measures the two parts of a large save apart: copying the data and turning it into text.
 */
#include <benchmark/benchmark.h>

#include "state/GameSaveData.h"

using vym::GameSaveData;

namespace {
GameSaveData Large() {
  GameSaveData data;
  for (int i = 0; i < 5000; ++i)
    data.Put("S" + std::to_string(i) + "_levelprogress", "{\"unlock\":12,\"play\":3}");
  return data;
}

// All that the main thread does for a save of 5,000 keys.
void Copy(benchmark::State& state) {
  GameSaveData data = Large();
  // DoNotOptimize keeps the compiler from dropping a copy that nobody reads. Destroying the copy
  // is in the time too.
  for (auto _ : state) benchmark::DoNotOptimize(GameSaveData(data));
}
BENCHMARK(Copy)->Unit(benchmark::kMicrosecond);

void ToText(benchmark::State& state) {
  state.SetLabel("at most 5000 us, on another thread");
  GameSaveData data = Large();
  for (auto _ : state) benchmark::DoNotOptimize(data.ToText());
}
BENCHMARK(ToText)->Unit(benchmark::kMicrosecond);
}  // namespace
