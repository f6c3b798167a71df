#include "rewards/gifts/GiftPopup.h"

#include "economy/wallet/CoinFlyAnimation.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void GiftPopup::Describe(Description<GiftPopup, Popup>&) {}

void GiftPopup::Collect(Node* from) {
  if (std::exchange(collected, true)) return;
  for (const Price& prize : winnings.Flying()) CoinFlyAnimation::StartAnimation(prize, from);
  winnings.Land();
  EndSoon();
}

// Who looked into the store meanwhile finds it for as long again.
void GiftPopup::Enabled() {
  if (collected) EndSoon();
}

}  // namespace vym
