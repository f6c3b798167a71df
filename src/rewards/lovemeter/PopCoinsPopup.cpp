#include "rewards/lovemeter/PopCoinsPopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/RewardEvents.h"
#include "engine/app/Settings.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "rewards/lovemeter/TapAHeartUIController.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/texts/TextLocalization.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void PopCoinsPopup::Describe(Description<PopCoinsPopup, PrizePopup>& it) {
  it.Fields(FIELD(controller), FIELD(HUD), FIELD(claimTitle));
}
REGISTER(PopCoinsPopup);

void PopCoinsPopup::Created() {
  controller->OnFirstTap.Add({this, &PopCoinsPopup::BeganToPlay});
  controller->OnGameComplete.Add({this, &PopCoinsPopup::OnGameComplete});
  if (Settings::Flag("developerTools")) Template::Find("UI/Developer/Heart").Instantiate(node);
}

void PopCoinsPopup::BeginRound() {
  int level = GameConstants::CurrentPopCoinID;
  int shown = controller->Init(game->Prizes()[0].Amount, level);
  if (shown != level) GameConstants::CurrentPopCoinID = shown;
}

// While the heart is tapped, the coins of the game stand where the player's are else.
void PopCoinsPopup::ShowState(State state) {
  HUD->SetActive(state != State::READY);
  claimTitle->SetKey(controller->IsFull() ? "you_win" : "time_up");
  bool rests = state == State::PLAY_AGAIN || state == State::NEXT;
  if (rests && IsOver()) TellInterim("shown", "");
}

void PopCoinsPopup::OnGameComplete() { Win({controller->Score(), Reward::Type::COIN}, 1.6f); }

void PopCoinsPopup::NextLevel() { GameConstants::CurrentPopCoinID += 1; }

void PopCoinsPopup::GoOn() {
  if (CanPlay()) return;  // a second tap has led there while the first one's ad was looked for
  NextLevel();
  PlayOn();
}

// --- The way out

void PopCoinsPopup::Leave(const std::string& button) {
  if (!IsOver() && controller->HasBegun()) return AskToQuit(button);
  button == "back" ? PrizePopup::Close() : PrizePopup::OnCloseTap();
}

bool PopCoinsPopup::IsOver() const {
  return controller->GetTapAHeartState() == TapAHeartUIController::TapAHeartState::End;
}

// Whoever has played to the end finds the next place.
void PopCoinsPopup::End() {
  if (!IsOver()) return PrizePopup::End();
  NextLevel();
  VymAdHelper::CheckForInterstitial("", game->ads.next, "close", {this, [this] { PrizePopup::End(); }});
}

void PopCoinsPopup::AskToQuit(const std::string& button) {
  controller->Pause();
  auto* question = PopupManager::Instance().Open<YesNoEmoticonPopup>("LeaveGamePopup");
  question->SetEmoticon(EMOTICON_TYPE::SAD);
  auto text = [](const char* key) { return TextLocalization::Get(key); };
  question->SetInfo(text("oh_no"), text("popcoins_quit_info"), {this, &PopCoinsPopup::OnQuit, button},
                    {this, &PopCoinsPopup::OnStay}, text("quit"), text("claim_and_quit_no_button"));
  question->Show();
  RewardEvents::Minigame_abondon_Pop_exitPopup("shown", button, Played());
}

void PopCoinsPopup::OnStay() {
  controller->Resume();
  RewardEvents::Minigame_abondon_Pop_exitPopup("tap", "no", Played());
}

void PopCoinsPopup::OnQuit(const std::string& button) {
  game->Rest();
  GameData::Save(true);
  RewardEvents::Minigame_abondon_Pop_exitPopup("tap", "yes", Played());
  RewardEvents::Minigame_abondon_Pop(button, Played());
  VymAdHelper::CheckForInterstitial("", GameConstants::INT_POP_COINS_ABANDON, "abandon_minigame",
                                    {this, [this] { PrizePopup::End(); }});
}

// --- Events

int PopCoinsPopup::Level() const { return GameConstants::CurrentPopCoinID + 1; }

RewardEvents::Round PopCoinsPopup::Played() const {
  return {.status = controller->IsFull() ? "win" : "timeup",
          .coins = controller->Score(),
          .seconds = controller->SecondsPlayed(),
          .level = Level()};
}

// A round begins with "start"; its end is told with its result.
void PopCoinsPopup::TellGameplay(const std::string& action, const std::string& button,
                                 const std::string& status) {
  if (IsOver()) return;
  if (status == "abondon") return RewardEvents::Minigame_abondon_Pop(button, Played());
  RewardEvents::Minigame_gameplay_Screen_POP(status == "start" ? status : action,
                                             action == "show" ? "reward_list" : button, Level());
}

void PopCoinsPopup::TellReady(const std::string& because) {
  if (because == "time_complete")
    RewardEvents::Minigame_timer_POP(game->minigame, Level(), "next_and_play_again");
  RewardEvents::Minigame_gameplay_Screen_POP("show", because, Level());
}

void PopCoinsPopup::TellInterim(const std::string& action, const std::string& button) {
  if (button == "next") return;  // the next round is told
  bool isClaimed = !IsPrizeShown(), leaves = button == "close" || button == "back";
  RewardEvents::Round round = Played();
  if (button == "claim_video" || (isClaimed && leaves && IsDoubled())) round.coins *= 2;
  RewardEvents::Minigame_interim_Screen_POP(
      isClaimed ? "minigame_next_and_playagain" : "minigame_interim_screen",
      !isClaimed && action == "shown" ? "show" : action, round, button);
}

}  // namespace vym
