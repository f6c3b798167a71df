#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "engine/sound/SoundStream.h"

namespace engine {

// Adds up all that is heard, for the sound device's own thread. Nothing jumps: what changes, pauses or stops
// gets there within a few milliseconds.
class Mixer {
 public:
  // One sound. Once it plays its stream belongs to the mixer; the rest may be set at any time.
  struct Track {
    std::unique_ptr<SoundStream> stream;
    std::atomic<float> volume{1};
    std::atomic<bool> holds{false}, stops{false};

   private:
    friend class Mixer;
    float heard = -1;  // how loud it was at the last moment; not at all yet
  };

  // What comes when too many sound already is not heard.
  void Play(std::shared_ptr<Track> track);
  // Left, right, left ... from -1 to 1.
  void Mix(std::span<float> samples);

 private:
  // Whether it goes on.
  bool Add(Track& track, std::span<float> samples);

  std::mutex lock;
  std::vector<std::shared_ptr<Track>> tracks;
  std::vector<float> part;
};

}  // namespace engine
