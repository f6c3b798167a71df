/*
 * Declares an okay popup for a single reward, with a sound of its own.
 */
#pragma once

#include "remote/values/Reward.h"
#include "ui/ToggleImage.h"
#include "ui/popups/OKPopup.h"

namespace vym {

// One reward; it appears at once.
class CurrencyRewardPopup : public OKPopup {
 public:
  static void Describe(engine::Description<CurrencyRewardPopup, OKPopup>& it);
  CurrencyRewardPopup() { sound = "Reward"; }
  void SetReward(Reward::Type type, int rewardAmout);
  // Replaces the spring of MessagePopup, which would start the content at scale 0.7.
  void PrepareEnablePanel(bool) override {}

 private:
  engine::Ref<engine::Label> rewardText;
  engine::Ref<ToggleImage> rewardImage;
};

}  // namespace vym
