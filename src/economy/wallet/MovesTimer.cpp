#include "economy/wallet/MovesTimer.h"

#include "ads/VymAdHelper.h"
#include "analytics/VymFireBaseHelper.h"
#include "economy/panels/BuyPanelPopup.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"
#include "engine/widgets/Input.h"
#include "remote/values/DynamicConstants.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/SceneUtils.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void MovesTimer::Describe(Description<MovesTimer, Component>&) {}
REGISTER(MovesTimer);

void MovesTimer::Created() {
  if (Survivors::KeepFirst(this, instance))
    StoreConstants::OnMovesFinished->Add({this, &MovesTimer::StartMovesTimer});
}

void MovesTimer::StartMovesTimer() {
  G::MovesExhaustedCount += 1;
  VymFireBaseHelper::UserProperty("moves_exhausted", G::MovesExhaustedCount);
  if (G::movesTimerStart) return;
  G::movesTimerStart = true;
  G::MoveStartTime = DateTime::Now();
  GameData::Save(false);
}

double MovesTimer::TimerCountDown() {
  return DynamicConstants::freeMovesTime * 60.0 - std::floor(DateTime::Now() - *G::MoveStartTime);
}

// Somebody sees how many there are, or is asked to wait for some. In a chapter or over its card it would only
// disturb.
static bool AreAwaited() {
  auto* asks = PopupManager::Instance().GetPopupOfType<OutOfCurrencyPopup>();
  if (asks && asks->Item().currencyType == Reward::Type::MOVE) return true;
  auto isSeen = [](const MovesTimerDisplay* display) {
    std::vector<Node*> there = Input::Under(display->node->WorldRect().Center());
    return !there.empty() && there.front()->GetAbove<MovesTimerDisplay>() == display;
  };
  return std::ranges::any_of(Scenes::FindAll<MovesTimerDisplay>(), isSeen) &&
         !SceneUtils::IsChapterDetailsPopupActive();
}

void MovesTimer::EachFrame() {
  if (!GameManager::GameInitialized) return;
  // A save of an earlier version can be without moves and without a wait.
  if (!G::movesTimerStart && StoreConstants::totalMoves == 0) StartMovesTimer();
  // The clock was ahead when it began.
  if (G::movesTimerStart && *G::MoveStartTime > DateTime::Now()) G::MoveStartTime = DateTime::Now();
  bool isOver = G::movesTimerStart && TimerCountDown() <= 0;
  if (!isOver || VymAdHelper::IsShowing()) return;  // what a video pays for is still open
  Price moves{DynamicConstants::timerMovesAward, Reward::Type::MOVE};
  StoreConstants::Earn(moves);
  StoreConstants::FreeMoves += moves.amount;
  VymFireBaseHelper::LogFireBaseEvent("free_moves_awarded", {{"count", moves.amount}});
  GameData::Save(true);
  MovesTimeOver->Raise();
  if (!AreAwaited()) return;
  OutOfCurrencyPopup::CloseOpen();
  BuyPanelPopup::CloseOpen();
  After(0, {this, [moves] { VymAdHelper::ShowCurrencyPopup(moves, "free_moves_timer"); }});
}

// --- On screens

void MovesTimerDisplay::Describe(Description<MovesTimerDisplay, Component>& it) {
  it.Fields(FIELD(timertext), FIELD(showText));
}
REGISTER(MovesTimerDisplay);

void MovesTimerDisplay::EachFrame() {
  bool waits = G::movesTimerStart;
  timertext->node->Parent()->SetActive(waits);
  if (!waits) return;
  double left = MovesTimer::TimerCountDown();
  if (!showText) return timertext->SetText(SpanText(left, "hh:mm:ss"));
  std::string caption = TextLocalization::Get("nextmovein"), time = SpanText(left, "mm:ss");
  bool arabic = G::currentLanguage == "Arabic";
  timertext->SetText(arabic ? time + " " + caption : caption + " " + time);
}

}  // namespace vym
