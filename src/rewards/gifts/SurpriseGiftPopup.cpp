#include "rewards/gifts/SurpriseGiftPopup.h"

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "analytics/events/GiftEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/gifts/GiftTag.h"
#include "state/GameConstants.h"
#include "ui/ToggleImage.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void SurpriseGiftPopup::Describe(Description<SurpriseGiftPopup, GiftPopup>& it) {
  it.Fields(FIELD(bgImage), FIELD(title), FIELD(info), FIELD(info2), FIELD(giftAmount),
            FIELD(bonusGiftAmount))
      .Operations(OPERATION(ClosePopup), OPERATION(OnClaim), OPERATION(OnClaim2X));
}
REGISTER(SurpriseGiftPopup);

void SurpriseGiftPopup::SetInfo(const SurpriseData& gift, const std::string& from) {
  surpriseData = gift;
  source = from;
  bgImage->ToggleImageTo(gift.ID);
  auto write = [&](Label* label, const char* key) {
    LocalizeConstants::SetDescription(label, TextLocalization::Get(fmt::format("{}_{}", key, gift.ID + 1)));
  };
  write(title, "surprise_gift_title");
  write(info, "surprise_gift_info");
  write(info2, "surprise_gift_miniigame_info");
  giftAmount->Show(gift.Gift());
  bonusGiftAmount->Show(gift.Bonus());
}

// The mark and the gift go into one save.
void SurpriseGiftPopup::Show() {
  DynamicConstants::SetSurpriseGiftState(G::currentStoryNumber, G::combinedChapterNumber(),
                                         surpriseData.unlockOption);
  winnings.Win(surpriseData.Gift());
  Popup::Show();
  GiftEvents::SurprisePopupEvents("shown", source, "", surpriseData.coinsAmount, surpriseData.diamondsAmount);
}

void SurpriseGiftPopup::Take(const std::string& button) {
  if (IsCollected()) return;
  Collect(bgImage->node);
  GiftEvents::SurprisePopupEvents("tap", source, button, surpriseData.coinsAmount,
                                  surpriseData.diamondsAmount);
}

// --- The bigger one

void SurpriseGiftPopup::OnClaim2X() {
  if (IsCollected()) return;
  VymAdHelper::ShowRewardedVideo(G::SURPRISE_GIFT, "surprise", {this, &SurpriseGiftPopup::AdVideoWatched});
  GiftEvents::SurprisePopupEvents("tap", source, "bonus_reward", surpriseData.coinBonusAmount,
                                  surpriseData.diamondsBonusAmount);
}

void SurpriseGiftPopup::AdVideoWatched(AdResult result) {
  if (result != AdResult::Rewarded || IsCollected()) return;
  winnings.Raise(surpriseData.Bonus());
  Collect(bgImage->node);
  for (const char* event : {"unlock_item_attempt", "unlock_item"}) {
    GiftEvents::SurprisePopupUnlockEvents(event, source, surpriseData.coinBonusAmount,
                                          surpriseData.diamondsBonusAmount);
  }
}

}  // namespace vym
