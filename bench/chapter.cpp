#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <ctime>
#include <filesystem>
#include <fstream>

#include "engine/app/App.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/picture/Drawing.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "flow/Block.h"
#include "flow/Flowchart.h"
#include "state/Saved.h"
#include "story/lines/SayDialog.h"
#include "story/lines/Writer.h"

using namespace engine;
using namespace vym;

namespace {

// The first chapter, where two people talk.
struct Chapter {
  Chapter() {
    folder = std::filesystem::temp_directory_path() / ("talevora-bench-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    App::Launch({.dataFolder = folder.string(),
                 .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources"},
                 .settingsFile = TALEVORA_CONTENT "/settings.json",
                 .scene = "Story155",
                 .simulated = true});
    In(Store::Synced).SetBool("progression_reward_ftue", true);  // else the pet says hello over it
    Run(240);
    auto* flowchart = Scenes::Find<flow::Flowchart>();
    flowchart->StopAllBlocks();
    flowchart->FindBlock("Door")->StartExecution();
    Run(20);
    Tap();
    Run(60);
  }
  ~Chapter() {
    App::End();
    std::filesystem::remove_all(folder);
  }
  static void Run(int frames) {
    for (int i = 0; i < frames; ++i) App::Frame(1 / 60.0);
  }
  // The first one completes the line.
  static void Tap() {
    for (int i = 0; i < 2; ++i) {
      for (Writer* writer : Scenes::FindAll<Writer>()) writer->OnNextLineEvent();
      Run(2);
    }
  }
  // A line that takes longer to type than anybody measures.
  static void TypeForEver() {
    Scenes::Find<flow::Flowchart>()->StopAllBlocks();
    Run(60);
    std::string text;
    for (int i = 0; i < 150; ++i) text += "You kept the letter, and never asked who wrote it. ";
    SayDialog::GetSayDialog()->Say({.text = text});
    Run(60);
  }
  // Else nothing would have been measured.
  static void CheckTyping(benchmark::State& state) {
    auto* writer = Scenes::Find<Writer>();
    if (!writer || !writer->IsWriting()) state.SkipWithError("nobody types");
  }
  std::filesystem::path folder;
};

void FrameWithoutDrawing(benchmark::State& state) {
  state.SetLabel("at most 500 us");
  Chapter chapter;
  Chapter::TypeForEver();
  for (auto _ : state) App::Frame(1 / 60.0);
  Chapter::CheckTyping(state);
}
BENCHMARK(FrameWithoutDrawing)->Unit(benchmark::kMicrosecond)->Iterations(5000);

// Megabytes of the process that are not those of its programs and libraries.
double Megabytes() {
  std::ifstream status("/proc/self/statm");
  long size = 0, resident = 0, shared = 0;
  status >> size >> resident >> shared;
  return double(resident - shared) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

// At 540 x 960 without a graphics card; the memory is what an empty window does not need.
void DrawnFrame(benchmark::State& state) {
  state.SetLabel("at most 6 ms on idle cores, 68 MiB");
  Screen::Set({540, 960});
  Window window("bench", Window::Kind::Hidden);
  Drawing::Picture();
  double before = Megabytes();
  Chapter chapter;
  Chapter::TypeForEver();
  for (auto _ : state) {
    App::Frame(1 / 60.0);
    glFinish();
  }
  Chapter::CheckTyping(state);
  state.counters["MiB"] = Megabytes() - before;
}
BENCHMARK(DrawnFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(300);

// Somebody says a line to somebody; both breathe and blink. At 540 x 960 without a graphics card: what all
// cores together work.
void ASecondOfDialogue(benchmark::State& state) {
  state.SetLabel("at most 100 ms of processor");
  Screen::Set({540, 960});
  Window window("bench", Window::Kind::Hidden);
  Chapter chapter;
  for (auto _ : state) {
    Chapter::Tap();
    std::clock_t start = std::clock();
    Chapter::Run(60);
    glFinish();
    state.SetIterationTime(double(std::clock() - start) / CLOCKS_PER_SEC);
  }
}
BENCHMARK(ASecondOfDialogue)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(3);

}  // namespace
