#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Whoever paid for an option of an earlier chapter need not pay for this one.
class UnlockChapterDialogues : public flow::Command {
 public:
  static void Describe(Description<UnlockChapterDialogues, flow::Command>& it) {
    it.Fields(FIELD(chapterToCheck), FIELD(chapterToCheckCoinID), FIELD(currentChapterCoinIDToUnlock));
  }
  void OnEnter() override {
    using G = GameConstants;
    bool isGiven = currentChapterCoinIDToUnlock >= 0 && chapterToCheck > 0 && chapterToCheckCoinID >= 0;
    if (isGiven && G::isDialogueUnlocked(G::currentStoryNumber, chapterToCheck, chapterToCheckCoinID)) {
      G::UnlockDialogue(G::currentStoryNumber, G::combinedChapterNumber(), currentChapterCoinIDToUnlock);
    }
    Continue();
  }

 private:
  int chapterToCheck = -1, chapterToCheckCoinID = -1, currentChapterCoinIDToUnlock = -1;
};
REGISTER(UnlockChapterDialogues);

}  // namespace vym
