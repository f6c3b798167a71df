#include <benchmark/benchmark.h>

#include <ctime>
#include <filesystem>
#include <thread>

#include "economy/store/StoreUI.h"
#include "engine/app/App.h"
#include "engine/app/Settings.h"
#include "engine/tree/Scenes.h"
#include "rewards/hub/RewardsPopup.h"
#include "state/Saved.h"

using namespace engine;
using namespace vym;

namespace {

// By this thread alone: other programs on the machine hardly change it.
double MillisecondsWorked() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}

// 60 in a second, so that other threads have their time.
double Frame() {
  auto next = std::chrono::steady_clock::now() + std::chrono::microseconds(16667);
  double before = MillisecondsWorked();
  App::Frame(1 / 60.0);
  double took = MillisecondsWorked() - before;
  std::this_thread::sleep_until(next);
  return took;
}

// The longest frame when that comes on the screen for the first time in a launch, without drawing.
void Opens(benchmark::State& state, void (*open)()) {
  state.SetLabel("at most 16 ms");
  auto folder = std::filesystem::temp_directory_path() / ("talevora-bench-" + std::to_string(getpid()));
  std::filesystem::create_directories(folder);
  App::Launch({.dataFolder = folder.string(),
               .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources"},
               .settingsFile = TALEVORA_CONTENT "/settings.json",
               .scene = "_Preloader"});
  Settings::Set("consentRequired", "false");
  In(Store::Device).SetBool("FTUE_Shown", true);
  for (int i = 0; i < 600 && Scenes::ActiveName() != "IntroScreen"; ++i) Frame();
  for (auto _ : state) {
    open();
    double longest = 0;
    for (int i = 0; i < 60; ++i) longest = std::max(longest, Frame());
    state.SetIterationTime(longest / 1000);
  }
  App::End();
  std::filesystem::remove_all(folder);
}

#define OPENS(name, how) \
  BENCHMARK_CAPTURE(Opens, name, [] { how; })->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1)
OPENS(Home, Scenes::Load("_StoriesSelection"));
OPENS(Rewards, RewardsPopup::Open("home"));
OPENS(TheStore, StoreUI::Open(Reward::Type::COIN, "home"));
OPENS(Chapter, Scenes::Load("Story155"));
OPENS(Chat, Scenes::Load("Story158"));
OPENS(ChapterEnd, Scenes::Load("ChapterEndScreen"));

}  // namespace
