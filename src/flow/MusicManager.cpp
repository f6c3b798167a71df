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
  if (wanted == musicClip && music->IsPlaying()) return;
  wanted = musicClip;
  if (!music->IsPlaying() || fadeDuration <= 0) return Begin(musicClip, loop, fadeDuration);
  FadeTo(0, fadeDuration / 2).OnComplete({this, &MusicManager::Begin, musicClip, loop, fadeDuration / 2});
}

void MusicManager::Begin(Sound musicClip, bool loop, float fadeDuration) {
  music->clip = musicClip;
  music->loop = loop;
  SetFaded(0);
  music->Play();
  FadeTo(1, fadeDuration);
}

void MusicManager::StopMusic(float fadeDuration) {
  wanted = {};
  FadeTo(0, fadeDuration).OnComplete({this, &MusicManager::End});
}

void MusicManager::SetAudioVolume(float next, float duration) {
  wantedVolume = next;
  turning.Kill();
  turning = Tween::Value(this, volume, next, duration, {this, &MusicManager::SetVolume}).OnRealTime();
}

Tween MusicManager::FadeTo(float share, float seconds) {
  fading.Kill();
  return fading = Tween::Value(this, faded, share, seconds, {this, &MusicManager::SetFaded}).OnRealTime();
}

void MusicManager::SetFaded(float share) {
  faded = share;
  music->volume = faded * volume;
}

void MusicManager::SetVolume(float share) {
  volume = share;
  music->volume = faded * volume;
}

}  // namespace flow
