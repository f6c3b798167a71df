#pragma once

#include "minigames/levels/PerLevelData.h"
#include "rewards/hub/RewardsBanner.h"

namespace vym {

struct ObjectGame;

// Leads to hidden objects, odd man out or spot the difference: the player's level is brought first. Who
// leaves the hub meanwhile finds no game opening by itself.
class ObjectGameBanner : public RewardsBanner {
 public:
  static void Describe(engine::Description<ObjectGameBanner, RewardsBanner>& it);

 protected:
  void ShowPopup() override;

 private:
  const ObjectGame& Played() const;
  void EnterGame(Level level);
};

}  // namespace vym
