/*
 * Measures what music costs: starting a piece in a running app, and mixing eight pieces at once.
 * Launched runs the app on SDL's dummy driver, so no sound card is needed. The second benchmark
 * feeds a Mixer of its own and also tells the memory for a piece.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>

#include <cstdlib>
#include <filesystem>

#include "engine/app/App.h"
#include "engine/app/Background.h"
#include "engine/files/Resources.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Mixer.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace {
// With a device that swallows all.
struct Launched {
  Launched() {
    // Must come before the launch, as SDL reads it when it opens its sound; the 1 replaces a value
    // that is already set.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    folder = std::filesystem::temp_directory_path() / ("talevora-bench-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    App::Launch({.dataFolder = folder.string(), .contentFolders = {TALEVORA_BUILT}});
  }
  ~Launched() {
    App::End();
    std::filesystem::remove_all(folder);
  }
  std::filesystem::path folder;
};

// What a frame pays for a piece of music that was not there before.
void StartMusic(benchmark::State& state) {
  state.SetLabel("at most 500 us");
  Launched app;
  auto* source = Node::Create("music")->Add<AudioSource>();
  App::Frame(1 / 60.0);
  for (auto _ : state) {
    source->clip = Sound::FromPath("Music/Calm");
    source->Play();
    state.PauseTiming();
    // With the clock stopped, the clip is let go and the background work settles, so that the next
    // round starts from the same state.
    source->Stop();
    source->clip = {};
    Background::Settle();
    state.ResumeTiming();
  }
}
BENCHMARK(StartMusic)->Unit(benchmark::kMicrosecond);

// The device's thread has 23 ms for each of these moments.
void Mix(benchmark::State& state) {
  state.SetLabel("at most 5 ms, 1.5 MB a piece");
  Launched app;
  std::string bytes = Resources::Find("Music/Calm", {".ogg"})->bytes;
  Mixer mixer;
  // What malloc has given out, from its heap and from separately mapped blocks; large buffers are
  // in the second.
  auto used = [] { return mallinfo2().uordblks + mallinfo2().hblkhd; };
  size_t before = used();
  for (int i = 0; i < 8; ++i) {
    auto track = std::make_shared<Mixer::Track>();
    track->stream = std::make_unique<SoundStream>(bytes, true);
    mixer.Play(track);
  }
  std::vector<float> moment(2048);
  for (auto _ : state) mixer.Mix(moment);
  // Divided by eight pieces and a million: 12,000,000 bytes more make 1.5. Taken after the mixing,
  // so that buffers made on the way count.
  state.counters["MB"] = double(used() - before) / 8e6;
}
BENCHMARK(Mix)->Unit(benchmark::kMillisecond);
}  // namespace
