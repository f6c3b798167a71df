#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"

namespace vym {

// A chapter's way to the rewards. For who has switched off the ads of chapters it turns over now and then,
// and offers to read without any.
class FreeRewardsButtonFlipper : public engine::Component {
 public:
  static void Describe(engine::Description<FreeRewardsButtonFlipper, engine::Component>& it);

  void OnButtonClick();
  // For ten seconds, without those that the player looks at the offer.
  void TriggerShowNoAds();
  // At once: a break for an ad begins.
  void ForceResetToFreeRewards();

 protected:
  void Enabled() override;
  void Disabled() override { ForceResetToFreeRewards(); }

 private:
  void Check();
  void Flip(bool toNoAds);
  void OnNoAdsPopupClose();

  engine::Ref<engine::Node> freeRewardsIcon, noAdsIcon;
  bool isNoAdsState = false, isNoAdsPopupOpen = false;
  double secondsLeft = 0;  // of the other face
  engine::Tween turning;
  static inline engine::PerLaunch<double> lastShown{0.};  // by the real clock
};

}  // namespace vym
