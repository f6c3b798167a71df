#pragma once

#include "rewards/RewardSystem.h"

namespace vym {

// The floating button at home: it shows one offer or game, and opens that.
class FloaterButtonController : public engine::Component {
 public:
  static void Describe(engine::Description<FloaterButtonController, engine::Component>& it);

  // Whether it chooses anew: when home begins, and after a game of the rewards was played.
  static const OnDevice<bool> ShouldUpdateFloater;

  void OpenOffer();

 protected:
  void Started() override {
    ShouldUpdateFloater = true;
    UpdateFloaterMiniGame();
  }

 private:
  using Type = RewardSystem::RewardModuleType;
  void UpdateFloaterMiniGame();
  static Type GetNextMiniGame();

  engine::Ref<engine::Node> creatives;  // each with the name of its type
};

}  // namespace vym
