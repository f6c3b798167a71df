#pragma once

#include "engine/tree/Component.h"
#include "state/Price.h"

namespace vym {

class PriceTag;

// Trades coins for another currency: a diamond for 150. The store places it.
class SwapCoinsBanner : public engine::Component {
 public:
  static constexpr int Coins = 150;  // for a diamond
  static void Describe(engine::Description<SwapCoinsBanner, engine::Component>& it);

  void SetInfo(const Price& reward, int coins);
  void OnTap();

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void UpdateUI();

  Price reward, price;
  engine::Ref<PriceTag> rewardTag, priceTag;
  engine::Ref<engine::Node> disableButton;  // lies over it while there are too few coins
  bool collecting = false;
  double tappedAt = -1;
};

}  // namespace vym
