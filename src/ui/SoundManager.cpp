#include "ui/SoundManager.h"

#include "chapter/play/GameSound.h"
#include "engine/sound/Listener.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"
#include "engine/widgets/Toggle.h"
#include "flow/CatchUp.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

void SoundManager::Describe(Description<SoundManager, Component>& it) {
  it.Fields(FIELD(coinCollection), FIELD(coinCollectCompletion), FIELD(musicResourceFolder),
            FIELD(musicTrack), FIELD(fadeDuration));
}
REGISTER(SoundManager);

void SoundManager::Created() {
  if (!Survivors::KeepFirst(this, instance)) return;
  audioSource = node->Get<AudioSource>();
  effects = node->Add<AudioSource>();
  for (size_t i = 0; i < sounds.size(); ++i)
    sounds[i] = Sound::FromPath(fmt::format("Sounds/{}", moments[i]));
  Widget::OnUsed->Add({this, &SoundManager::Hear});
}

void SoundManager::Hear(Widget* used) {
  bool isToggle = dynamic_cast<Toggle*>(used);
  Play(!used->sound.empty() ? used->sound : isToggle ? "Tick" : "Tap");
}

void SoundManager::Play(std::string_view moment) {
  if (flow::CatchUp::isOn) return;
  if (SoundManager* manager = *instance) {
    auto found = size_t(std::ranges::find(moments, moment) - std::begin(moments));
    manager->asked = std::min(manager->asked, found);
  }
}

void SoundManager::LateFrame() {
  if (size_t now = std::exchange(asked, sounds.size()); now < sounds.size())
    effects->PlayOneShot(sounds[now]);
}

void SoundManager::ApplySetting() { Listener::SetVolume(GameSound::IsOn()); }

void SoundManager::Initialize() {
  ApplySetting();
  audioSource->volume = 0;
  Start(PlayMusic());
  Fade(1);
}

// A track's time runs on while it is paused: the next one then begins when the music goes on.
Task SoundManager::PlayMusic() {
  for (size_t next = 0;;) {
    Sound track;
    if (!isPaused && !musicTrack.empty()) {
      track = Sound::FromPath(musicResourceFolder + "/" + musicTrack[next]);
      next = (next + 1) % musicTrack.size();
    }
    if (track) {
      audioSource->clip = track;
      audioSource->Play();
      co_await Seconds(track.Seconds());
    } else {
      co_await NextFrame();
    }
  }
}

void SoundManager::Fade(float volume) {
  fading.Kill();
  fading = audioSource->FadeTo(volume, fadeDuration).OnComplete({this, &SoundManager::HoldMusic});
}

void SoundManager::HoldMusic() {
  if (isPaused) audioSource->Pause();
}

void SoundManager::PauseMusic() {
  if (isPaused) return;
  isPaused = true;
  Fade(0);
}

void SoundManager::ResumeMusic() {
  if (!isPaused) return;
  isPaused = false;
  audioSource->UnPause();
  Fade(1);
}

void SoundManager::PlayOnce(AudioSource* sound) {
  if (sound && !sound->IsPlaying()) sound->Play();
}

}  // namespace vym
