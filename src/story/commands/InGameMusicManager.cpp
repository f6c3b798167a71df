/*
 * Chooses a chapter's music when the component starts, applies the saved sound setting and plays
 * the music half a second later.
 */
#include "story/commands/InGameMusicManager.h"

#include "chapter/play/GameSound.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void InGameMusicManager::Describe(Description<InGameMusicManager, Component>& it) {
  it.Fields(FIELD(audioclips));
}
REGISTER(InGameMusicManager);

void InGameMusicManager::Started() {
  musicManager = node->Get<AudioSource>();
  if (GameSound::ingamesound.Exists()) {
    SoundToggle(GameSound::IsOn());
  } else {
    // With no setting saved yet, sound is stored as on and the source keeps the volume it has.
    GameSound::ingamesound = "on";
  }
  int clip = ClipFor(GameConstants::currentChapterNumber);
  if (clip >= 0) musicManager->clip = audioclips[size_t(clip)];
  Start(Play());
}

int InGameMusicManager::ClipFor(int chapter) const {
  switch (audioclips.size()) {
    case 1: return 0;
    case 2: return chapter % 2;
    // Even chapters take clip 1, odd multiples of three take clip 2, the rest clip 0: chapter 6
    // gives 1, 9 gives 2, 7 gives 0.
    case 3: return chapter % 2 == 0 ? 1 : chapter % 3 == 0 ? 2 : 0;
    default: return -1;
  }
}

Task InGameMusicManager::Play() {
  co_await Seconds(0.5);
  musicManager->Play();
}

void InGameMusicManager::SoundToggle(float volume) {
  if (musicManager) musicManager->volume = volume;
}

}  // namespace vym
