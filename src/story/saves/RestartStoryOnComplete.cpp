#include "analytics/events/ChapterStartEvents.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/end/FinishedChapter.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "state/GameConstants.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

// The story was read to its end, and can be tried again from here. First the player is paid, and it counts as
// finished: whoever leaves now is not paid for the same end again.
class RestartStoryOnComplete : public flow::Command {
 public:
  static void Describe(Description<RestartStoryOnComplete, Command>& it) {}

  void OnEnter() override {
    if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
    Action finish = Action::Free(&FinishedChapter::KeepBooks);
    popup = ChapterCompletePopup::Offer({this, &RestartStoryOnComplete::Complete}, finish);
    if (popup) return;
    finish();
    Complete();
  }

 private:
  void Complete() {
    if (popup) popup->BaseClose();
    Place::Ended().MakeCurrent();
    Continue();
    GameConstants::StartLevelSource = "try_again";
    ChapterStartEvents::StartLevelFirebaseEvents("try_again");
  }

  Ref<ChapterCompletePopup> popup;
};
REGISTER(RestartStoryOnComplete);

}  // namespace vym
