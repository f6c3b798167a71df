#include "engine/template/Describe.h"
#include "flow/CatchUp.h"
#include "flow/Command.h"
#include "flow/MusicManager.h"
#include "flow/PlayMusic.h"

using namespace engine;

namespace flow {

void PlayMusic::Describe(Description<PlayMusic, Command>& it) {
  it.Fields(FIELD(music), FIELD(loop), FIELD(fadeDuration));
}
REGISTER(PlayMusic);

void PlayMusic::OnEnter() {
  MusicManager::Instance().PlayMusic(music, loop, fadeDuration);
  Continue();
}

// <PlaySound sound="Sounds/Door"/>; with waitUntilFinished the story holds its breath.
class PlaySound : public Command {
 public:
  static void Describe(Description<PlaySound, Command>& it) {
    it.Fields(FIELD(sound), FIELD(volume), FIELD(waitUntilFinished));
  }
  void OnEnter() override {
    if (CatchUp::isOn) return Continue();
    MusicManager::Instance().PlaySound(sound, volume);
    if (waitUntilFinished) {
      After(sound.Seconds(), {this, &PlaySound::Continue});
    } else {
      Continue();
    }
  }

 private:
  Sound sound;
  float volume = 1;
  bool waitUntilFinished = false;
};
REGISTER(PlaySound);

class SetAudioVolume : public Command {
 public:
  static void Describe(Description<SetAudioVolume, Command>& it) {
    it.Fields(FIELD(volume), FIELD(fadeDuration));
  }
  void OnEnter() override {
    MusicManager::Instance().SetAudioVolume(volume, fadeDuration);
    Continue();
  }

 private:
  float volume = 1, fadeDuration = 1;
};
REGISTER(SetAudioVolume);

class StopMusic : public Command {
 public:
  static void Describe(Description<StopMusic, Command>& it) {}
  void OnEnter() override {
    MusicManager::Instance().StopMusic();
    Continue();
  }
};
REGISTER(StopMusic);

}  // namespace flow
