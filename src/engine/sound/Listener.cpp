/*
 * Keeps the volume and the two holds that all voices share, and passes a change on at once to each
 * living voice's track; Heard reads the result back from those tracks.
 */
#include "engine/sound/Listener.h"

#include <algorithm>

#include "engine/sound/Voice.h"

namespace engine {

void Listener::SetVolume(float share) {
  volume = std::clamp(share, 0.f, 1.f);
  Voice::ApplyAll();
}

void Listener::Pause(bool now) {
  paused = now;
  Voice::ApplyAll();
}

std::vector<std::string> Listener::Heard() {
  std::vector<std::string> names;
  for (const Voice* voice : *Voice::all) {
    if (voice->track->volume > 0 && !voice->track->holds) names.push_back(voice->sound.Name());
  }
  return names;
}

void Listener::SetInBackground(bool now) {
  inBackground = now;
  Voice::ApplyAll();
}

}  // namespace engine
