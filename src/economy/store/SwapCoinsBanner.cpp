#include "economy/store/SwapCoinsBanner.h"

#include "analytics/events/UnlockEvents.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "economy/wallet/PriceTag.h"
#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Toast.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void SwapCoinsBanner::Describe(Description<SwapCoinsBanner, Component>& it) {
  it.Fields(FIELD(rewardTag), FIELD(priceTag), FIELD(disableButton)).Operations(OPERATION(OnTap));
}
REGISTER(SwapCoinsBanner);

void SwapCoinsBanner::SetInfo(const Price& brings, int coins) {
  reward = brings;
  price = {coins, Reward::Type::COIN};
  rewardTag->Show(reward);
  priceTag->Show(price);
  UpdateUI();
}

void SwapCoinsBanner::Enabled() { StoreConstants::OnCoinsUpdated->Add({this, &SwapCoinsBanner::UpdateUI}); }
void SwapCoinsBanner::Disabled() {
  StoreConstants::OnCoinsUpdated->Remove({this, &SwapCoinsBanner::UpdateUI});
}

void SwapCoinsBanner::UpdateUI() { disableButton->SetActive(!StoreConstants::Covers(price)); }

void SwapCoinsBanner::OnTap() {
  // Whoever taps on and on wants one of them, not all that there are coins for.
  double before = std::exchange(tappedAt, Clock::Real());
  if (collecting || tappedAt < before + 1) return;
  auto share = StoreConstants::Pay(price);
  if (!share) {
    Toast::Show(TextLocalization::Get("not_enough_coins"));
    return UnlockEvents::TriggerToasMessageEvent(reward, price.amount, "store");
  }
  StoreConstants::Earn(reward);
  collecting = true;
  UnlockEvents::SwapCoinsUnlockItem(reward, price.amount, "store", *share);
  GameData::Save(true);
  CoinFlyAnimation::StartAnimation(reward, rewardTag->node, {this, [this] { collecting = false; }});
}

}  // namespace vym
