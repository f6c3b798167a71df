#include "chapter/play/HomeMusic.h"

#include "chapter/play/StoryScript.h"
#include "engine/app/PerLaunch.h"
#include "engine/tree/Scenes.h"
#include "flow/MusicManager.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

constexpr float fade = 0.5f;  // seconds

// The store may be opened from the rewards.
static PerLaunch<int> askers;
static PerLaunch<float> storyVolume;

void HomeMusic::Begin() {
  auto* music = Scenes::Find<flow::MusicManager>();
  auto* home = SoundManager::Instance();
  if (isOn || !music || !home || !Scenes::Find<StoryScript>()) return;
  isOn = true;
  if ((*askers)++ > 0) return;
  storyVolume = music->Volume();
  home->ResumeMusic();
  music->SetAudioVolume(0, fade);
}

void HomeMusic::End() {
  if (!std::exchange(isOn, false) || --*askers > 0) return;
  if (auto* music = Scenes::Find<flow::MusicManager>()) music->SetAudioVolume(storyVolume, fade);
  // Whoever has gone home from here goes on hearing it.
  auto* home = SoundManager::Instance();
  if (home && Scenes::Find<StoryScript>()) home->PauseMusic();
}

}  // namespace vym
