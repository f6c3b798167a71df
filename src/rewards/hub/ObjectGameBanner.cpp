#include "rewards/hub/ObjectGameBanner.h"

#include "engine/template/Describe.h"
#include "minigames/levels/DownloadProgressPopup.h"
#include "minigames/objects/ObjectGame.h"
#include "minigames/objects/ObjectGamePopup.h"

using namespace engine;

namespace vym {

void ObjectGameBanner::Describe(Description<ObjectGameBanner, RewardsBanner>&) {}
REGISTER(ObjectGameBanner);

const ObjectGame& ObjectGameBanner::Played() const { return ObjectGame::Of(game->type); }

void ObjectGameBanner::ShowPopup() {
  const ObjectGame& played = Played();
  int level = played.currentLevel;
  if (level < 0 || level >= played.levels().TotalLevels()) level = 0;  // another version had more of them
  DownloadProgressPopup::Load(played.levels(), level, {this, &ObjectGameBanner::EnterGame});
}

void ObjectGameBanner::EnterGame(Level level) {
  ObjectGamePopup::Open(Played(), std::move(level), {this, &ObjectGameBanner::UpdateUI});
  TellPlayed();
}

}  // namespace vym
