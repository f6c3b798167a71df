#include "chapter/play/HomeMusic.h"

#include "chapter/episodes/MicrodramaStoryPlayer.h"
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

static bool InChapter() { return Scenes::Find<StoryScript>() || Scenes::Find<MicrodramaStoryPlayer>(); }

void HomeMusic::Begin() {
  auto* home = SoundManager::Instance();
  if (isOn || !home || !InChapter()) return;
  if (*askers == 0 && !home->IsPaused()) return;  // at the end of an episode it is heard already
  isOn = true;
  if ((*askers)++ > 0) return;
  home->ResumeMusic();
  auto* music = Scenes::Find<flow::MusicManager>();  // films have none
  if (!music) return;
  storyVolume = music->Volume();
  music->SetAudioVolume(0, fade);
}

void HomeMusic::End() {
  if (!std::exchange(isOn, false) || --*askers > 0) return;
  if (auto* music = Scenes::Find<flow::MusicManager>()) music->SetAudioVolume(storyVolume, fade);
  // Whoever has gone home from here goes on hearing it.
  auto* home = SoundManager::Instance();
  if (home && InChapter()) home->PauseMusic();
}

}  // namespace vym
