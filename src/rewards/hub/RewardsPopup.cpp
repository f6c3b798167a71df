#include "rewards/hub/RewardsPopup.h"

#include "analytics/events/RewardEvents.h"
#include "browse/home/HUDManager.h"
#include "chapter/play/PauseUIScript.h"
#include "economy/store/StoreUI.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/hub/MiniGamePopup.h"
#include "rewards/hub/RewardsBanner.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void RewardsPopup::Describe(Description<RewardsPopup, Popup>& it) {
  it.Fields(FIELD(bannerContainer)).Operations(OPERATION(OnCloseTap));
}
REGISTER(RewardsPopup);

static bool IsGameOpen() { return PopupManager::Instance().GetPopupOfType<MiniGamePopup>() != nullptr; }

bool RewardsPopup::IsThere() { return Exists("RewardsPopup"); }

void RewardsPopup::Open(const std::string& source, Action onClose) {
  PopupManager& popups = PopupManager::Instance();
  if (auto* open = popups.GetPopupOfType<RewardsPopup>()) {
    auto* store = Scenes::Find<StoreUI>();
    if (store && !open->node->IsActive()) store->Close();  // the hub lies behind it
    return;
  }
  // The gift for chapters may lie behind the store. It waits in the hub, too, and there is only one.
  if (auto* gift = popups.GetPopupOfType<MiniGamePopup>()) gift->Close();
  auto* hub = popups.Open<RewardsPopup>("RewardsPopup");
  if (!hub) return;
  hub->SetInfo(source, std::move(onClose));
  hub->Show();
}

void RewardsPopup::SetInfo(const std::string& from, Action afterwards) {
  source = from;
  onClose = std::move(afterwards);
  GameConstants::FloaterCreative = "";  // the floating button leads elsewhere
  Node* row = nullptr;
  for (auto type : DynamicConstants::rewardOrder().order) {
    const RewardGame* game = RewardGame::Of(type);
    if (!game || !game->IsThere()) continue;
    // The first one is as wide as the page, the others stand in pairs.
    bool alone = bannerContainer->ChildCount() == 0;
    if (alone || !row || row->ChildCount() == 2) {
      row = Template::Find("UI/Rewards/Row").Instantiate(bannerContainer);
    }
    auto* banner = Template::Find("UI/Rewards/" + game->Name()).Instantiate<RewardsBanner>(row);
    if (banner) banner->SetInfo(*game);
    if (alone) row = nullptr;
  }
  const RewardGame* codes = RewardGame::Of(RewardGame::Type::REDEEM);
  if (!codes->IsThere()) return;
  Template::Find("UI/Rewards/redeem").Instantiate<RewardsBanner>(bannerContainer)->SetInfo(*codes);
}

void RewardsPopup::Show() {
  Popup::Show();
  RewardEvents::FreeRewardList("shown", "");
}

void RewardsPopup::Close(const std::string& button) {
  RewardEvents::FreeRewardList("tap", button, "", source);  // the store may have hidden it
  Popup::Close();
  std::exchange(onClose, {})();
}

void RewardsPopup::Created() {
  StoreUI::OnStoreOpened->Add({this, &RewardsPopup::OnStoreOpened});
  MiniGamePopup::OnMinigameClosed->Add({this, &RewardsPopup::OnMinigameClosed});
}

void RewardsPopup::Enabled() {
  GameConstants::isFreeRewardLoaded = true;
  music.Begin();
  HUDManager::OnHudBack->AddOnce({this, &RewardsPopup::OnHudBack});
}

void RewardsPopup::Disabled() {
  GameConstants::isFreeRewardLoaded = false;
  HUDManager::OnHudBack->Remove({this, &RewardsPopup::OnHudBack});
}

void RewardsPopup::OnHudBack() {
  if (!IsGameOpen()) Close("back");
}

// A chapter, its pause screen and an open game are found again behind the store; the hub alone has led to it
// and is done.
void RewardsPopup::OnStoreOpened() {
  bool comesBack = IsGameOpen() || source == "ingame_reward_badge" ||
                   PopupManager::Instance().GetPopupOfType<PauseUIScript>();
  if (!comesBack) Close(StoreUI::Section());
}

void RewardsPopup::OnMinigameClosed(MiniGamePopup* game) {
  OpenScreens closed;
  game->Tell(closed);
  RewardEvents::FreeRewardList("shown", closed.minigame);
}

}  // namespace vym
