/*
 * Declares an okay popup for two amounts, where SetReward serves callers with only one.
 */
#pragma once

#include "remote/values/Reward.h"
#include "ui/popups/OKPopup.h"

namespace vym {

// Coins, moves, or both; it appears at once.
class CurrencyRewardPopup_V2 : public OKPopup {
 public:
  static void Describe(engine::Description<CurrencyRewardPopup_V2, OKPopup>& it);
  CurrencyRewardPopup_V2() { sound = "Reward"; }
  void SetRewards(int coinReward, int moveReward);
  void SetReward(Reward::Type type, int amount);
  // Being empty, it leaves out the spring that MessagePopup gives its content.
  void PrepareEnablePanel(bool) override {}

 private:
  engine::Ref<engine::Label> coinText, moveText;
  engine::Ref<engine::Node> coininfo, moveinfo;
};

}  // namespace vym
