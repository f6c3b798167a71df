/*
 * Measures the home screen: the time to its first picture, and the longest frame while it scrolls.
 * Home brings the app to the intro, adds made-up stories to the configuration and asks for the
 * home scene, but does not wait for it. The benchmarks run the frames that follow, one inside its
 * measurement and the other before it. The screen size must be set before a Home is made, because
 * its constructor opens the window.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <chrono>
#include <filesystem>

#include "engine/app/App.h"
#include "engine/app/Screen.h"
#include "engine/app/Settings.h"
#include "engine/app/Window.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/ScrollView.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/LocalProgressionData.h"

using namespace engine;
using namespace vym;

namespace {

double MillisecondsOf(auto&& work) {
  auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// glFinish waits until the picture is done; without it only the giving of orders would be
// measured.
void DrawFrame() {
  App::Frame(1 / 60.0);
  glFinish();
}

// Home at 540 x 960 without a graphics card; with more stories than the game has, each in the row of
// romances.
struct Home {
  // The window is a member, so it is open before this body launches the app, and it closes only
  // after the destructor's body has ended the app.
  explicit Home(int stories) : window("bench", Window::Kind::Hidden) {
    folder = std::filesystem::temp_directory_path() / ("talevora-bench-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    App::Launch({.dataFolder = folder.string(),
                 .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources"},
                 .settingsFile = TALEVORA_CONTENT "/settings.json",
                 .scene = "_Preloader"});  // pictures come when they come, as for players
    Settings::Set("consentRequired", "false");
    In(Store::Device).SetBool("FTUE_Shown", true);
    // At most 600 frames, ten seconds of the app's time, so that a launch that hangs does not hang
    // the benchmark.
    for (int i = 0; i < 600 && Scenes::ActiveName() != "IntroScreen"; ++i) App::Frame(1 / 60.0);
    // A copy: the new stories count only once UpdateGameConfig gets it back below.
    GameConfig config = GameData::gameConfigManager->gameConfig();
    auto romances =
        std::ranges::find(config.storyOrder, GameConfig::Categories::ROMANCE, &StoryOrder::category);
    // Ids 1000 to 2999 when 2000 are asked for. Each record is story 164 with another id, and it
    // is added to the manager as well as to the row's order.
    for (int id = 1000; id < 1000 + stories; ++id) {
      PersistantStoryConfig record = *StoryConfigManager::ShippedRecord(164);
      record.ID = id;
      GameData::storyConfigManager->AddStoryConfig(record);
      romances->stories.push_back(id);
    }
    GameData::gameConfigManager->UpdateGameConfig(config);
    Scenes::Load("_StoriesSelection");
  }
  ~Home() {
    App::End();
    std::filesystem::remove_all(folder);
  }
  std::filesystem::path folder;
  Window window;
};

void FirstPictureOfHome(benchmark::State& state, int stories) {
  state.SetLabel("at most 300 ms");
  Screen::Set({540, 960});
  Home home(stories);
  for (auto _ : state) {
    // The wait for the scene is part of the time. Once the scene is active the loop has nothing to
    // wait for, so only the first round says anything and the benchmark runs one iteration.
    double took = MillisecondsOf([] {
      while (Scenes::ActiveName() != "_StoriesSelection") App::Frame(1 / 60.0);
      DrawFrame();
    });
    state.SetIterationTime(took / 1000);
  }
}
BENCHMARK_CAPTURE(FirstPictureOfHome, Ours, 0)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);
BENCHMARK_CAPTURE(FirstPictureOfHome, With2000, 2000)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);

// From the top to the bottom and back; what is told is the longest frame.
void ScrollingHome(benchmark::State& state, int stories) {
  state.SetLabel("the longest frame: at most 16 ms on idle cores");
  Screen::Set({540, 960});
  Home home(stories);
  // Two seconds of frames, so that the opening of the screen does not count as scrolling.
  for (int i = 0; i < 120; ++i) DrawFrame();
  auto* rows = Scenes::FindNode("rows")->Get<ScrollView>();
  for (auto _ : state) {
    double longest = 0, all = 0;
    constexpr int frames = 400;
    for (int i = 0; i < frames; ++i) {
      // Goes from 1 at frame 0 to 0 at frame 200 and back to 0.995 at frame 399.
      rows->SetVerticalPosition(std::abs(1 - 2 * float(i) / frames));
      double took = MillisecondsOf(&DrawFrame);
      longest = std::max(longest, took);
      all += took;
    }
    // Iteration times are in seconds, the measured ones in milliseconds.
    state.SetIterationTime(longest / 1000);
    state.counters["mean"] = all / frames;
  }
}
BENCHMARK_CAPTURE(ScrollingHome, Ours, 0)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(3);
BENCHMARK_CAPTURE(ScrollingHome, With2000, 2000)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(3);

}  // namespace
