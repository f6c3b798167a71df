#pragma once

#include "minigames/levels/PerLevelData.h"
#include "rewards/hub/RewardsBanner.h"

namespace vym {

class AssetBundleManager;

// Leads to a game with levels: the player's level is brought first. Who leaves the hub meanwhile finds no
// game opening by itself.
class LevelGameBanner : public RewardsBanner {
 public:
  static void Describe(engine::Description<LevelGameBanner, RewardsBanner>& it);

 protected:
  struct LevelGame {
    const char* source;  // as the notice of a missing network tells it
    AssetBundleManager& levels;
    int currentLevel;
    void (*open)(Level level, engine::Action onClose);
  };
  virtual LevelGame GetGame() const = 0;
  void ShowPopup() override;

 private:
  void EnterGame(Level level);
};

}  // namespace vym
