#pragma once

#include "engine/tree/Component.h"
#include "rewards/RewardSystem.h"
#include "rewards/Winnings.h"

namespace vym {

enum class AdResult;
class PriceTag;
class Timer;

// A gift that comes again after some time, single or doubled with a video. No screen has one yet: whoever
// puts UI/Rewards/TimedGift somewhere calls Init.
class FreeGiftUI : public engine::Component {
 public:
  static void Describe(engine::Description<FreeGiftUI, engine::Component>& it);

  void Init(std::shared_ptr<TimerRewardModule> module);
  void OnClaim() { Collect(1); }
  void OnClaim2X();

 protected:
  void Disabled() override { winnings.Land(); }

 private:
  void Refresh();
  void OnVideoOver(AdResult result);
  void Collect(int multiplier);

  engine::Ref<engine::Node> progressGameObject, comepleteGameObject;  // it rests, or it is ready
  engine::Ref<PriceTag> won, single, doubled;
  engine::Ref<Timer> timer;
  std::shared_ptr<TimerRewardModule> rewardModule;
  Winnings winnings;
};

}  // namespace vym
