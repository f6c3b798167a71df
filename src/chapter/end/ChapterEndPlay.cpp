#include "chapter/end/ChapterEndPlay.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/VymFirebaseConstants.h"
#include "browse/opening/ChapterPrice.h"
#include "browse/opening/LoadStoryScene.h"
#include "chapter/end/ChapterEnd.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/popups/UIManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ChapterEndPlay::Describe(Description<ChapterEndPlay, Component>& it) { it.Fields(FIELD(LoadStory)); }
REGISTER(ChapterEndPlay);

void ChapterEndPlay::Play(bool replay) {
  G::currentSelectedStoryPart = G::currentPlayingStoryPart;
  if (!DynamicConstants::CanPlayWithCurrentNetworkStatus()) {
    G::turnedOnInternet = true;
    UIManager::Instance()->ShowNoInternetPopup("end_screen", {}, "");
    auto* end = node->Get<ChapterEnd>();
    if (replay && end) end->UpdateValues();  // so that Next still leads on
    return;
  }
  if (G::turnedOnInternet) VymFirebaseConstants::InternetFirebaseEvents();
  G::turnedOnInternet = false;
  if (!ChapterPrice::CanPay()) {
    return OutOfCurrencyPopup::ShowOutofMoves(G::RVP_LevelEndMoves, "out_of_moves_popup_chapter_end");
  }
  ChapterPrice::Pay();
  VymFireBaseHelper::LogFireBaseEvent(
      "screen", {{"story_type", VymFirebaseConstants::GetCurrentStoryType()},
                 {"start_screen", fmt::format("{} {}", G::getStoryName(), G::currentPlayingStoryPart)}});
  G::StartLevelSource = *ChapterEnd::start_level_source;
  SceneUtils::showChapterDetailsPopup(false, false);
  LoadStory->StartLoading();
}

}  // namespace vym
