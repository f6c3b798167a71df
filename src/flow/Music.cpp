#include "engine/template/Describe.h"
#include "flow/CatchUp.h"
#include "flow/Command.h"
#include "flow/MusicManager.h"

using namespace engine;

namespace flow {

// <PlayMusic music="Music/Calm" fadeDuration="2"/>
class PlayMusic : public Command {
 public:
  static void Describe(Description<PlayMusic, Command>& it) {
    it.Fields(FIELD(music), FIELD(loop), FIELD(fadeDuration));
  }
  void OnEnter() override {
    MusicManager::Instance().PlayMusic(music, loop, fadeDuration);
    Continue();
  }

 private:
  Sound music;
  bool loop = true;
  float fadeDuration = 2;
};
REGISTER(PlayMusic);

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
