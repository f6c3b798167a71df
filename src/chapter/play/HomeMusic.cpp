#include "chapter/play/HomeMusic.h"

#include "chapter/play/StoryScript.h"
#include "engine/tree/Scenes.h"
#include "flow/MusicManager.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

constexpr float fade = 0.5f;  // seconds

void HomeMusic::Begin() {
  auto* music = Scenes::Find<flow::MusicManager>();
  auto* home = SoundManager::Instance();
  if (storyVolume || !music || !home || !Scenes::Find<StoryScript>()) return;
  storyVolume = music->Volume();
  home->ResumeMusic();
  music->SetAudioVolume(0, fade);
}

void HomeMusic::End() {
  auto* music = Scenes::Find<flow::MusicManager>();
  auto* home = SoundManager::Instance();
  if (!storyVolume || !music || !home) return;
  home->PauseMusic();
  music->SetAudioVolume(*storyVolume, fade);
  storyVolume.reset();
}

}  // namespace vym
