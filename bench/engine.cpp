/*
 * Measures the engine without a window: a frame over many nodes and tasks, and a save of a large
 * store. Both launch a simulated app through Launched, whose destructor ends the app before it
 * removes the data folder.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/app/App.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Record.h"
#include "engine/tree/Component.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace {
// One of many things on a screen.
class Figure : public Component {
 public:
  void EachFrame() override { position += 0.1f; }
  Task Blink() {
    while (true) {
      co_await Seconds(0.5);
      position = 0;
    }
  }
  Task Wander() {
    while (true) {
      co_await NextFrame();
      position -= 0.1f;
    }
  }
  float position = 0;
};

struct Launched {
  Launched() {
    folder = std::filesystem::temp_directory_path() / ("talevora-bench-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    App::Launch({.dataFolder = folder.string(), .simulated = true});
  }
  ~Launched() {
    App::End();
    std::filesystem::remove_all(folder);
  }
  std::filesystem::path folder;
};

// 2,000 active nodes, 200 running tasks, half of which do something each frame.
void Frame(benchmark::State& state) {
  state.SetLabel("at most 200 us");
  Launched app;
  Figure* figure = nullptr;
  // Every tenth figure runs a task: 0, 20, 40 blink and 10, 30, 50 wander, 100 of each. Blinkers
  // mostly wait, wanderers wake each frame.
  for (int i = 0; i < 2000; ++i) {
    figure = Node::Create("figure")->Add<Figure>();
    if (i % 10 == 0) figure->Start(i % 20 == 0 ? figure->Blink() : figure->Wander());
  }
  App::Frame(1 / 60.0);
  for (auto _ : state) App::Frame(1 / 60.0);
  // The last figure, 1999, has no task, so nothing sets it back: its position is still 0 only if
  // EachFrame did not run.
  if (figure->position == 0) state.SkipWithError("the frames did nothing");
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

// 5,000 keys made into text and written.
void SaveStore(benchmark::State& state) {
  state.SetLabel("at most 5 ms, on another thread");
  Launched app;
  Json store;
  for (int i = 0; i < 5000; ++i) store["S" + std::to_string(i) + "_chapter"] = i;
  for (auto _ : state) {
    // The lambda holds its own copy of the store, so making the text does not depend on the
    // original; that copy is measured too.
    DataFiles::Write("store.json", [store] { return store.dump(); });
    // Without this the round would end before the file is written.
    DataFiles::Flush();
  }
}
BENCHMARK(SaveStore)->Unit(benchmark::kMillisecond)->UseRealTime();
}  // namespace
