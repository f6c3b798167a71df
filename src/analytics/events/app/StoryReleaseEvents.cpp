#include "analytics/events/app/StoryReleaseEvents.h"

#include "analytics/VymFireBaseHelper.h"
#include "state/GameConstants.h"

namespace vym {

void StoryReleaseEvents::TriggerConfigUpdateEvents(const GameConfig& before, const GameConfig& now) {
  VymFireBaseHelper::LogFireBaseEvent("story_select_screen_update",
                                      {{"old_version", before.version}, {"new_version", now.version}});
}

void StoryReleaseEvents::TriggerStoryRelaseEvent(int storyID, bool status, int newChapters) {
  VymFireBaseHelper::LogFireBaseEvent("get_weekly_release_chapters",
                                      {{"content_name", GameConstants::getStoryName(storyID)},
                                       {"status", status ? "complete" : "incomplete"},
                                       {"level_count", newChapters}});
}

}  // namespace vym
