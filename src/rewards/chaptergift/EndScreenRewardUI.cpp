#include "rewards/chaptergift/EndScreenRewardUI.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/PetEvents.h"
#include "analytics/events/app/AdEvents.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "economy/wallet/PriceTag.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/ToggleImage.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void EndScreenRewardUI::Describe(Description<EndScreenRewardUI, MiniGamePopup>& it) {
  it.Fields(FIELD(progressGameObject), FIELD(comepleteGameObject), FIELD(progressbars), FIELD(infoText),
            FIELD(won), FIELD(single), FIELD(doubled))
      .Operations(OPERATION(OnClaim), OPERATION(OnClaim2X));
}
REGISTER(EndScreenRewardUI);

bool EndScreenRewardUI::Open(Action onClose) {
  PopupManager& popups = PopupManager::Instance();
  if (popups.GetPopupOfType<MiniGamePopup>()) return false;
  auto* popup = popups.Open<EndScreenRewardUI>("EndScreenRewardPopup");
  if (!popup) return false;
  popup->SetInfo(*RewardGame::Of(RewardGame::Type::CHAPTER_COMPLETE), std::move(onClose));
  popup->Show();
  return true;
}

void EndScreenRewardUI::Show() {
  ShowGift();
  MiniGamePopup::Show();
  auto* gift = ChapterComepleteModule::Registered();
  PetEvents::EndScreeGiftEvents("shown", "vip_gift", gift ? gift->Gift().amount : 0, rewardAmount > 0);
}

// None is known while the game has only just begun.
void EndScreenRewardUI::EachFrame() {
  if (!isKnown && ChapterComepleteModule::Registered()) ShowGift();
}

void EndScreenRewardUI::ShowGift() {
  auto* gift = ChapterComepleteModule::Registered();
  isKnown = gift != nullptr;
  bool ready = gift && gift->IsRewardReady();
  rewardAmount = ready ? gift->Gift().amount : 0;
  progressGameObject->SetActive(!ready);
  comepleteGameObject->SetActive(ready);
  won->Show({rewardAmount});
  single->Show({rewardAmount});
  doubled->Show({rewardAmount * 2});
  ShowChapters(gift);
}

void EndScreenRewardUI::ShowChapters(const ChapterComepleteModule* gift) const {
  int needed = gift ? gift->Interval() : 0, read = ChapterComepleteModule::Chapters();
  for (int i = 0; i < int(progressbars.size()); ++i) {
    ToggleImage* mark = progressbars[size_t(i)];
    mark->node->SetActive(i < needed);
    mark->ToggleImageTo(i < read);
    mark->node->Find("check")->SetActive(i < read);
  }
  infoText->node->SetActive(needed > read);
  infoText->SetText(LocalizeConstants::Filled("complete_chapter_claim", needed - read));
}

void EndScreenRewardUI::OnClaim() {
  if (rewardAmount > 0 && !collecting) Collect(1);
}

void EndScreenRewardUI::OnClaim2X() {
  if (rewardAmount == 0 || collecting) return;
  VymAdHelper::ShowRewardedVideo(game->ads.twice, "ChapterEndScreen",
                                 {this, &EndScreenRewardUI::OnVideoOver});
}

void EndScreenRewardUI::OnVideoOver(AdResult result) {
  if (result == AdResult::Rewarded && !collecting) Collect(2);
}

// The count begins anew in the save that pays: there is one gift for these chapters.
void EndScreenRewardUI::Collect(int multiplier) {
  int amount = rewardAmount * multiplier;
  collecting = true;
  if (auto* gift = ChapterComepleteModule::Registered()) gift->OnCollectReward();
  winnings.Win({{amount}});
  won->Show({amount});
  CoinFlyAnimation::StartAnimation({amount}, multiplier == 1 ? single->node : doubled->node);
  winnings.Land();
  Tween::Call(this, 2, {this, &EndScreenRewardUI::End});
  PetEvents::EndScreeGiftEvents("tap", "vip_gift", amount, true,
                                multiplier == 1 ? "close_coins" : "close_video");
  if (multiplier > 1) AdEvents::WatchRewardEvents("level_end", "", game->ads.twice, amount);
  PetEvents::GiftClaimed(amount, multiplier > 1);
}

void EndScreenRewardUI::Leave(const std::string& button) {
  PetEvents::EndScreeGiftEvents("tap", "none", 0, rewardAmount > 0 && !collecting, button);
  End();
}

void EndScreenRewardUI::Disabled() {
  winnings.Land();
  MiniGamePopup::Disabled();
}

}  // namespace vym
