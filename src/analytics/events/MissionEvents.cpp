#include "analytics/events/MissionEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;

static std::string MissionEventOf(const std::string& type) {
  static const std::map<std::string, std::string> names{{"chaptermission", "chapter_complete_missions"},
                                                        {"paralleltrack", "parallel_tracks_missions"},
                                                        {"unlockdialogue", "unlock_response_missions"}};
  auto found = names.find(type);
  return found == names.end() ? type + "_missions" : found->second;
}

void MissionEvents::MissionFirebaseEvents(const std::string& action, const Told& mission) {
  VymFireBaseHelper::LogFireBaseEvent(
      MissionEventOf(mission.type),
      {{"content_name", G::getStoryName(mission.chapter.story)},
       {"level", mission.chapter.chapter},
       {"choice", mission.choice, Optional},
       {"mission_no", mission.number},
       {"tier", mission.tier, mission.tier > 1},
       {"dress_type", mission.dress, Optional},
       {"coins_claim", mission.coins},
       {"dress_to_buy", mission.outfits, Optional},
       {"story_type", EventContext::GetStoryType(mission.chapter.story), mission.type == "paralleltrack"},
       {"action", action}});
}

void MissionEvents::VideoWatchMissionsFirebaseEvents(int coins, int videos) {
  VymFireBaseHelper::LogFireBaseEvent("video_watch_missions",
                                      {{"coins_claim", coins}, {"video_count", videos}});
}

void MissionEvents::CoinsEarnedByMissions(int coins) {
  VymFireBaseHelper::LogFireBaseEvent("coins_earned_by_missions", {{"coins", coins}});
}

void MissionEvents::MissionsOpened() {
  VymFireBaseHelper::LogFireBaseEvent(
      "missions", {{"action", "tap"},
                   {"source", G::ActiveSceneName() == "ChapterEndScreen" ? "chapterend" : "storyselect"}});
}

void MissionEvents::MissionsClosed() {
  VymFireBaseHelper::LogFireBaseEvent("missions", {{"action", "close"}});
}

}  // namespace vym
