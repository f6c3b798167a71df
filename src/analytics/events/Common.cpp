#include "analytics/events/Common.h"

#include "analytics/EventContext.h"
#include "engine/text/Letters.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using E = EventContext;
using G = GameConstants;

EventParms Common::Part(const Place& chapter) { return {"content_name", E::StoryPartName(chapter)}; }
EventParms Common::Level() { return {"level", Place::Topic().chapter}; }
EventParms Common::PlayedLast() { return {"content_name", G::GetLastPlayedContentName()}; }
EventParms Common::StoryType() { return {"story_type", E::GetCurrentStoryType()}; }
EventParms Common::LastLevel() { return {"level", *G::LastActiveCombinedChapter}; }
EventParms Common::CombinedLevel() { return {"level", G::combinedChapterNumber()}; }
EventParms Common::Rewound() { return {"story_rewind", E::Rewound()}; }

EventParms Common::SecondsInChapter() {
  DateTime start = G::levelStartTime;
  return {"time", start == DateTime() ? 0 : int(DateTime::Now() - start)};
}

EventParms Common::ScreenId() {
  return {"screen_id", *G::screen_id, E::IsStorySceneActive() && !G::screen_id->empty()};
}

EventParms Common::ScreenIdOfScene() { return {"screen_id", *G::screen_id, E::IsStorySceneActive()}; }

std::string Common::FirstOfCategory(const std::string& category) {
  static const OnDevice<int> unlocked{"is{}CategoryUnlocked"};
  auto its = unlocked.Of(category);
  if (its.Exists()) return "";
  its = 1;
  G::FTUECategoryUnlockCount += 1;
  return fmt::format("{}_{}", Letters::Lower(category), *G::FTUECategoryUnlockCount);
}

}  // namespace vym
