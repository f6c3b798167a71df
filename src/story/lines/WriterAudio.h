#pragma once

#include "engine/sound/AudioSource.h"
#include "engine/tree/Component.h"
#include "story/lines/WriterListener.h"

namespace vym {

// What is heard while a line is written: a voice that reads it, or the soft sound of typing.
class WriterAudio : public engine::Component, public WriterListener {
 public:
  static void Describe(engine::Description<WriterAudio, engine::Component>& it);

  void OnVoiceover(const engine::Sound& voiceOver);
  float GetSecondsRemaining() const { return voice ? voice->SecondsLeft() : 0; }

  void OnStart(const engine::Sound& audioClip) override { typing = audioClip; }
  void OnGlyph() override;
  void OnEnd(bool stopAudio) override;

  float volume = 1;

 private:
  engine::AudioSource* Voice();

  engine::Ref<engine::AudioSource> voice;
  engine::Sound typing;
};

}  // namespace vym
