#include "flow/MusicManager.h"

#include "engine/app/PerLaunch.h"
#include "engine/tree/Node.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"

using namespace engine;

namespace flow {

MusicManager& MusicManager::Instance() { return Survivors::Shared<MusicManager>("MusicManager"); }

void MusicManager::Created() {
  music = node->Add<AudioSource>();
  sounds = node->Add<AudioSource>();
}

void MusicManager::PlayMusic(const Sound& musicClip, bool loop, float fadeDuration) {
  if (music->IsPlaying() && music->clip == musicClip) return;
  fading.Kill();
  if (!music->IsPlaying() || fadeDuration <= 0) return Begin(musicClip, loop, fadeDuration);
  fading = music->FadeTo(0, fadeDuration / 2)
               .OnComplete({this, &MusicManager::Begin, musicClip, loop, fadeDuration / 2});
}

void MusicManager::Begin(Sound musicClip, bool loop, float fadeDuration) {
  music->clip = musicClip;
  music->loop = loop;
  music->volume = fadeDuration > 0 ? 0 : volume;
  music->Play();
  if (fadeDuration > 0) fading = music->FadeTo(volume, fadeDuration);
}

void MusicManager::SetAudioVolume(float next, float duration) {
  volume = next;
  fading.Kill();
  fading = music->FadeTo(next, duration);
}

}  // namespace flow
