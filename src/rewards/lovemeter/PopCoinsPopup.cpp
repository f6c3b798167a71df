#include "rewards/lovemeter/PopCoinsPopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/VymFirebaseConstants.h"
#include "engine/template/Describe.h"
#include "rewards/lovemeter/TapAHeartUIController.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void PopCoinsPopup::Describe(Description<PopCoinsPopup, PrizePopup>& it) {
  it.Fields(FIELD(controller), FIELD(HUD));
}
REGISTER(PopCoinsPopup);

void PopCoinsPopup::Created() {
  controller->OnFirstTap.Add({this, &PopCoinsPopup::BeganToPlay});
  controller->OnGameComplete.Add({this, &PopCoinsPopup::OnGameComplete});
}

void PopCoinsPopup::BeginRound() {
  int level = GameConstants::CurrentPopCoinID;
  int shown = controller->Init(game->Prizes()[0].Amount, level);
  if (shown != level) GameConstants::CurrentPopCoinID = shown;
}

// While the heart is tapped, the coins of the game stand where the player's are else.
void PopCoinsPopup::ShowState(State state) { HUD->SetActive(state != State::READY); }

void PopCoinsPopup::OnGameComplete() { Win({controller->Score(), Reward::Type::COIN}, 1.6f); }

void PopCoinsPopup::NextLevel() { GameConstants::CurrentPopCoinID += 1; }

void PopCoinsPopup::GoOn() {
  NextLevel();
  PlayOn();
}

// --- The way out

void PopCoinsPopup::Leave(const std::string& button) {
  bool isOver = controller->GetTapAHeartState() == TapAHeartUIController::TapAHeartState::End;
  if (!isOver && controller->HasBegun()) return AskToQuit();
  if (isOver) NextLevel();
  button == "back" ? PrizePopup::Close() : PrizePopup::OnCloseTap();
}

void PopCoinsPopup::AskToQuit() {
  controller->Pause();
  auto* question = PopupManager::Instance().Open<YesNoEmoticonPopup>("YesNoEmoticonPopup");
  question->SetEmoticon(EMOTICON_TYPE::SAD);
  auto text = [](const char* key) { return TextLocalization::Get(key); };
  question->SetInfo(text("oh_no"), text("popcoins_quit_info"), {this, &PopCoinsPopup::OnQuit},
                    {controller.Get(), &TapAHeartUIController::Resume}, text("quit"),
                    text("claim_and_quit_no_button"));
  question->Show();
}

void PopCoinsPopup::OnQuit() {
  game->Rest();
  GameManager::Save(true);
  VymAdHelper::CheckForInterstitial("", GameConstants::INT_POP_COINS_ABANDON,
                                    {this, [this] { PrizePopup::Close(); }});
}

// --- Events

int PopCoinsPopup::Level() const { return GameConstants::CurrentPopCoinID + 1; }

// A round begins with "start"; its end is told with its result.
void PopCoinsPopup::TellGameplay(const std::string& action, const std::string& button,
                                 const std::string& status) {
  if (status == "complete") return;
  VymFirebaseConstants::Minigame_gameplay_Screen_POP(status == "start" ? status : action,
                                                     action == "show" ? "reward_list" : button, Level());
}

void PopCoinsPopup::TellReady(const std::string& because) {
  if (because == "time_complete") {
    VymFirebaseConstants::Minigame_timer_POP(game->minigame, Level(), "next_and_play_again");
  }
  VymFirebaseConstants::Minigame_gameplay_Screen_POP("show", because, Level());
}

void PopCoinsPopup::TellInterim(const std::string& action, const std::string& button) {
  bool isClaimed = !IsPrizeShown();
  VymFirebaseConstants::Minigame_interim_Screen_POP(
      isClaimed ? "minigame_next_and_playagain" : "minigame_interim_screen", action,
      {.status = controller->IsFull() ? "win" : "timeup",
       .coins = controller->Score() * (button == "claim_video" ? 2 : 1),
       .seconds = controller->SecondsPlayed(),
       .level = Level()},
      button);
}

}  // namespace vym
