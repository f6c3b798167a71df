/*
 * Fills a popup that has a part for coins and one for moves, and shows the parts that have an
 * amount.
 */
#include "ui/popups/CurrencyRewardPopup_V2.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/MathUtil.h"

using namespace engine;

namespace vym {

void CurrencyRewardPopup_V2::Describe(Description<CurrencyRewardPopup_V2, OKPopup>& it) {
  it.Fields(FIELD(coinText), FIELD(moveText), FIELD(coininfo), FIELD(moveinfo));
}
REGISTER(CurrencyRewardPopup_V2);

void CurrencyRewardPopup_V2::SetRewards(int coinReward, int moveReward) {
  coinText->SetText(MathUtil::FormatNumber(coinReward));
  moveText->SetText(MathUtil::FormatNumber(moveReward));
  // Zero or less hides a part, though its text is still written: SetRewards(50, 0) shows only the
  // coins.
  coininfo->SetActive(coinReward > 0);
  moveinfo->SetActive(moveReward > 0);
}

void CurrencyRewardPopup_V2::SetReward(Reward::Type type, int amount) {
  // Each type other than COIN counts as moves.
  type == Reward::Type::COIN ? SetRewards(amount, 0) : SetRewards(0, amount);
}

}  // namespace vym
