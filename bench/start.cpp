#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <chrono>
#include <filesystem>
#include <fstream>

#include "engine/app/App.h"
#include "engine/app/Log.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"

using namespace engine;

namespace {

// The system counts from its own start, in hundredths.
double SecondsSinceThisProgramBegan() {
  std::ifstream file("/proc/self/stat");
  std::string word;
  for (int i = 0; i < 22; ++i) file >> word;
  auto now = std::chrono::steady_clock::now().time_since_epoch();
  return std::chrono::duration<double>(now).count() - std::stod(word) / double(sysconf(_SC_CLK_TCK));
}

// From the start of the program: its libraries, the window, the first scene with all its pictures and texts.
void FirstPicture(benchmark::State& state) {
  state.SetLabel("at most 300 ms");
  Log::ShowOnTerminal(false);
  auto folder = std::filesystem::temp_directory_path() / ("talevora-bench-" + std::to_string(getpid()));
  std::filesystem::create_directories(folder);
  Screen::Set({540, 960});
  Window window("bench", Window::Kind::Hidden);
  App::Launch({.dataFolder = folder.string(),
               .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources"},
               .settingsFile = TALEVORA_CONTENT "/settings.json",
               .scene = "_Preloader"});
  App::Frame(1 / 60.0);
  glFinish();
  for (auto _ : state) state.SetIterationTime(SecondsSinceThisProgramBegan());
  App::End();
  std::filesystem::remove_all(folder);
}
BENCHMARK(FirstPicture)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

}  // namespace
