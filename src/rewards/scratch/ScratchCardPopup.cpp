#include "rewards/scratch/ScratchCardPopup.h"

#include "analytics/events/RewardEvents.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "rewards/scratch/ScratchCardUIManager.h"

using namespace engine;

namespace vym {

void ScratchCardPopup::Describe(Description<ScratchCardPopup, PrizePopup>& it) {
  it.Fields(FIELD(gameHolder), FIELD(title));
}
REGISTER(ScratchCardPopup);

void ScratchCardPopup::BeginRound() {
  gameHolder->DestroyChildren();
  cardUIManager =
      Template::Find("UI/Rewards/ScratchCard").Instantiate(gameHolder)->Need<ScratchCardUIManager>();
  cardUIManager->OnCardScratchStart.Add({this, &ScratchCardPopup::OnCardScratchStart});
  cardUIManager->OnPrizeWin.Add({this, &ScratchCardPopup::OnPrizeWin});
  cardUIManager->SetInfo(game->Prizes());
}

// The card makes room for what it has brought.
void ScratchCardPopup::ShowState(State state) {
  bool alone = state == State::READY;
  constexpr float seconds = 0.4f;
  title->SetActive(alone);
  Tween::KillAll(gameHolder);
  Tween::MoveY(gameHolder, alone ? -96 : 367, seconds).Eased(Ease::OutBack);
  Tween::Scale(gameHolder, alone ? 1 : 0.64f, seconds).Eased(Ease::OutBack);
}

void ScratchCardPopup::OnPrizeWin(Reward won) {
  Win({won.Amount, won.type}, ScratchCardUIManager::SecondsOfLight);
}

// Reports know the card by a shorter name when it is shown.
void ScratchCardPopup::TellGameplay(const std::string& action, const std::string& button,
                                    const std::string& status) {
  if (action != "show") return PrizePopup::TellGameplay(action, button, status);
  RewardEvents::Minigame_gameplay_Screen("shown", "scratch");
}

}  // namespace vym
