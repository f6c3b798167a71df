#include "rewards/missions/MissionsTimerDisplay.h"

#include "ads/VymAdHelper.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "rewards/missions/MissionHandler.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void MissionsTimerDisplay::Describe(Description<MissionsTimerDisplay, Component>& it) {
  it.Fields(FIELD(timertext)).Operations(OPERATION(WatchVideo));
}
REGISTER(MissionsTimerDisplay);

void MissionsTimerDisplay::EachFrame() { timertext->SetText(MissionHandler::Timer(tier).Text()); }

void MissionsTimerDisplay::WatchVideo() {
  G::rewarded_video_source = "skiptimer";
  VymAdHelper::ShowRewardedVideo(G::RVP_SkipMissionsTimer, fmt::format("missions_tier_{}", tier),
                                 {this, &MissionsTimerDisplay::OnAdOver});
}

void MissionsTimerDisplay::OnAdOver(AdResult result) {
  if (result != AdResult::Rewarded) return;
  MissionHandler::Timer(tier).End();
  GameData::Save(true);
}

}  // namespace vym
