#pragma once

#include "rewards/gifts/GiftPopup.h"

namespace vym {

enum class AdResult;
class GiftTag;

// What a redeem code has brought. A video doubles it.
class RedeemRewardsPopup : public GiftPopup {
 public:
  static void Describe(engine::Description<RedeemRewardsPopup, GiftPopup>& it);

  // Pays and saves. Coins and moves count.
  void SetInfo(const std::vector<Reward>& rewards);
  void Close() override;
  void OnClaim();
  void OnClaim2X();

 protected:
  void Enabled() override;
  void Disabled() override;
  void End() override;

 private:
  void OnHudBack() { Close(); }
  void OnRewardVideoWatched(AdResult result);
  int AmountOf(Reward::Type currency) const;
  Reward::Type Currency() const;
  void TellClaim() const;

  engine::Ref<GiftTag> won, single, doubled;
  std::vector<Price> rewards;
};

}  // namespace vym
