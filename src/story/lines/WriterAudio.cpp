#include "story/lines/WriterAudio.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void WriterAudio::Describe(Description<WriterAudio, Component>& it) { it.Fields(FIELD(volume)); }
REGISTER(WriterAudio);

AudioSource* WriterAudio::Voice() {
  if (!voice) voice = node->GetOrAdd<AudioSource>();
  voice->volume = volume;
  return voice;
}

void WriterAudio::OnVoiceover(const Sound& voiceOver) {
  Voice()->clip = voiceOver;
  voice->Play();
}

// One sound at a time, however fast the letters come.
void WriterAudio::OnGlyph() {
  if (!typing || Voice()->IsPlaying()) return;
  voice->clip = typing;
  voice->Play();
}

void WriterAudio::OnEnd(bool stopAudio) {
  if (stopAudio && voice) voice->Stop();
}

}  // namespace vym
