#include "rewards/hub/LevelGameBanner.h"

#include "engine/template/Describe.h"
#include "minigames/differences/SpotTheDifferencePopup.h"
#include "minigames/levels/DownloadProgressPopup.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void LevelGameBanner::Describe(Description<LevelGameBanner, RewardsBanner>&) {}

void LevelGameBanner::ShowPopup() {
  LevelGame played = GetGame();
  if (!G::isNetConnected(played.source)) return;
  DownloadProgressPopup::Load(played.levels, played.currentLevel, {this, &LevelGameBanner::EnterGame});
}

void LevelGameBanner::EnterGame(Level level) {
  GetGame().open(std::move(level), {this, &LevelGameBanner::UpdateUI});
  TellPlayed();
}

// --- The games

class SpotTheDifferenceBanner : public LevelGameBanner {
 public:
  static void Describe(Description<SpotTheDifferenceBanner, LevelGameBanner>&) {}

 protected:
  LevelGame GetGame() const override {
    return {"STD_banner", AssetBundleManager::SpotTheDifference(), G::MinigameSTDCurrentLevel,
            &SpotTheDifferencePopup::Open};
  }
};
REGISTER(SpotTheDifferenceBanner);

}  // namespace vym
