#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"

namespace engine {

class Mixer;

// What the player hears of everything together. Without a sound device, and on simulated time, it is silent
// and all else goes on as if it were not.
class Listener {
 public:
  static float Volume() { return volume; }
  static void SetVolume(float share);
  // Holds every sound where it is.
  static void Pause(bool paused);
  static bool IsPaused() { return paused; }
  // The names of all that sounds now, on simulated time too.
  static std::vector<std::string> Heard();
  // On simulated time all that begins from now on goes here: the sound of a film.
  static void Record(Mixer* next) { film = next; }

 private:
  friend class App;
  friend class Voice;
  static void SetInBackground(bool background);
  static inline PerLaunch<float> volume{1.f};
  static inline PerLaunch<bool> paused{false}, inBackground{false};
  static inline PerLaunch<Mixer*> film{nullptr};
};

}  // namespace engine
