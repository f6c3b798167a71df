/*
 * Fills a popup with one reward, its amount as formatted text and a picture that fits its type.
 */
#include "ui/popups/CurrencyRewardPopup.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/MathUtil.h"

using namespace engine;

namespace vym {

void CurrencyRewardPopup::Describe(Description<CurrencyRewardPopup, OKPopup>& it) {
  it.Fields(FIELD(rewardText), FIELD(rewardImage));
}
REGISTER(CurrencyRewardPopup);

void CurrencyRewardPopup::SetReward(Reward::Type type, int rewardAmout) {
  rewardText->SetText(MathUtil::FormatNumber(rewardAmout));
  // COIN takes picture 0, each other type picture 1.
  rewardImage->ToggleImageTo(type == Reward::Type::COIN ? 0 : 1);
}

}  // namespace vym
