#include "rewards/chaptergift/FreeGiftUI.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/app/AdEvents.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "rewards/Timer.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void FreeGiftUI::Describe(Description<FreeGiftUI, Component>& it) {
  it.Fields(FIELD(progressGameObject), FIELD(comepleteGameObject), FIELD(won), FIELD(single), FIELD(doubled),
            FIELD(timer))
      .Operations(OPERATION(OnClaim), OPERATION(OnClaim2X));
}
REGISTER(FreeGiftUI);

void FreeGiftUI::Init(std::shared_ptr<TimerRewardModule> module) {
  rewardModule = std::move(module);
  timer->onTimerUpdate.AddOnce({this, &FreeGiftUI::Refresh});
  Refresh();
}

void FreeGiftUI::Refresh() {
  int amount = rewardModule->Gift().amount;
  bool ready = rewardModule->IsRewardReady();
  progressGameObject->SetActive(!ready);
  comepleteGameObject->SetActive(ready);
  won->Show({amount});
  single->Show({amount});
  doubled->Show({amount * 2});
  if (!ready) timer->SetTimer(rewardModule->ReadyAt());
}

void FreeGiftUI::OnClaim2X() {
  VymAdHelper::ShowRewardedVideo(G::FREE_GIFT_ENDSCREEN, "ChapterEndScreen",
                                 {this, &FreeGiftUI::OnVideoOver});
}

void FreeGiftUI::OnVideoOver(AdResult result) {
  if (result == AdResult::Rewarded) Collect(2);
}

void FreeGiftUI::Collect(int multiplier) {
  if (!rewardModule || !rewardModule->IsRewardReady()) return;
  int amount = rewardModule->Gift().amount * multiplier;
  rewardModule->OnCollectReward();
  winnings.Win({{amount}});
  CoinFlyAnimation::StartAnimation({amount}, won->node);
  winnings.Land();
  if (multiplier > 1) {
    AdEvents::WatchRewardEvents("level_end", "", G::FREE_GIFT_ENDSCREEN, amount);
  }
  Refresh();
}

}  // namespace vym
