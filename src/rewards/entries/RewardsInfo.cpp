#include "rewards/entries/RewardsInfo.h"

#include "analytics/events/RewardEvents.h"
#include "browse/home/BUDManager.h"
#include "rewards/hub/RewardsPopup.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoPopup.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

static void OpenRewards() {
  BUDManager::OnRewards("reward_feature_info_popup");
  RewardEvents::TriggerRewardsInfoPopupEvents("tap", "Let's Play");
}
static void OnRewardsLater(std::string button) { RewardEvents::TriggerRewardsInfoPopupEvents("tap", button); }

// It is explained once, and to nobody who has played there.
bool RewardsInfo::Show() {
  static const OnDevice<bool> wasShown{"reward_feature_info_shown"};
  if (wasShown || GameConstants::FTUEMinigameEvent.Exists()) return false;
  auto* popup =
      RewardsPopup::IsThere() ? PopupManager::Instance().Open<YesNoPopup>("RewardsInfoPopup") : nullptr;
  if (!popup) return false;
  using T = TextLocalization;
  popup->SetInfoParamNo(T::Get("free_rewards"), T::Get("reward_feature_info_button"),
                        Action::Free(&OpenRewards), YesNoPopup::Answer::Free(&OnRewardsLater),
                        T::Get("lets_play"), T::Get("later"));
  popup->Show();
  wasShown = true;
  RewardEvents::TriggerRewardsInfoPopupEvents("shown", "");
  return true;
}

}  // namespace vym
