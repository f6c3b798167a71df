/*
 * Mix adds the tracks up into one block of stereo samples, and Play may hand in more from another
 * thread under the same lock. A track leaves when its stream runs out or when it is stopped.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>

namespace engine {

void Mixer::Play(std::shared_ptr<Track> track) {
  constexpr size_t most = 32;
  std::lock_guard guard(lock);
  if (tracks.size() < most) tracks.push_back(std::move(track));
}

void Mixer::Mix(std::span<float> samples) {
  std::ranges::fill(samples, 0.f);
  std::lock_guard guard(lock);
  std::erase_if(tracks, [&](const auto& track) { return !Add(*track, samples); });
  for (float& sample : samples) sample = std::clamp(sample, -1.f, 1.f);
}

bool Mixer::Add(Track& track, std::span<float> samples) {
  bool stops = track.stops;
  float wanted = stops || track.holds ? 0 : track.volume.load();
  if (track.heard < 0) track.heard = wanted;  // its first moment is heard as it is
  // Already faded out: a held track stays with its stream unread, so it goes on from the same
  // place; a stopped one leaves.
  if (track.heard == 0 && (stops || track.holds)) return !stops;

  part.resize(samples.size());
  size_t count = track.stream->Read(part);
  // The change for each left-right pair: from 1 to 0 over 2048 samples it is -1/1024.
  float step = (wanted - track.heard) / float(samples.size() / 2);
  for (size_t i = 0; i < count; ++i) samples[i] += part[i] * (track.heard + step * float(i / 2));
  track.heard = wanted;
  return count == samples.size() && !stops;
}

}  // namespace engine
