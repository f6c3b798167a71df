#include "ui/CurrencyRewardPopup.h"

#include "engine/Describe.h"
#include "engine/Label.h"

using namespace engine;

namespace vym {

void CurrencyRewardPopup::Describe(Description<CurrencyRewardPopup, OKPopup>& it) {
  it.Fields(FIELD(rewardText), FIELD(rewardImage));
}
REGISTER(CurrencyRewardPopup);

void CurrencyRewardPopup::SetReward(Reward::Type type, int rewardAmout) {
  rewardText->SetText(std::to_string(rewardAmout));
  rewardImage->ToggleImageTo(type == Reward::Type::COIN ? 0 : 1);
}

}  // namespace vym
