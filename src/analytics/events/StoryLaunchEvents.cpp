#include "analytics/events/StoryLaunchEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "engine/app/Enums.h"
#include "engine/text/Letters.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

static EventParms Category(int story) {
  auto config = G::GetStoryConfig(story);
  std::string genre = config ? Letters::Lower(Enums<GameConfig::Categories>::Name(config->GetGenre())) : "";
  return {"category", genre, config != nullptr};
}

static std::string ContentName(int story, int part) {
  return fmt::format("{}_{}", G::getStoryName(story), part);
}

void StoryLaunchEvents::StoryContentCombinedFirebaseEvents(int storynumber, int storypart,
                                                           const std::string& lock_status,
                                                           const std::string& source) {
  G::featureSource = source;
  VymFireBaseHelper::LogFireBaseEvent("select_story",
                                      {{"content_name", ContentName(storynumber, storypart)},
                                       {"content_type", lock_status},
                                       Category(storynumber),
                                       {"story_type", EventContext::GetStoryType(storynumber)},
                                       {"source", source}});
  SelectContentFirebaseEvents(storynumber, storypart, lock_status, source);
}

void StoryLaunchEvents::SelectContentFirebaseEvents(int storynumber, int storypart,
                                                    const std::string& lock_status,
                                                    const std::string& source) {
  auto config = G::GetStoryConfig(storynumber);
  std::string name =
      ContentName(storynumber, config ? std::min(storypart, config->GetNumberOfParts()) : storypart);
  bool fromTop10 = source == "top10" || source == "top10_see_all";
  VymFireBaseHelper::LogFireBaseEvent(
      "select_content", {{"item_id", name},
                         {"content_name", name},
                         {"content_type", lock_status},
                         {"count_moves_shown", DynamicConstants::MovesToUnlockChapter(storynumber)},
                         Category(storynumber),
                         {"rank", *EventContext::LastTappedRank, fromTop10},
                         {"story_type", EventContext::GetStoryType(storynumber)},
                         {"source", source}});
}

void StoryLaunchEvents::StoryStartInfoEvents(const std::string& action, const std::string& source,
                                             const std::string& download_status,
                                             const std::string& button_name, int story) {
  VymFireBaseHelper::LogFireBaseEvent("story_introduction_screen",
                                      {{"content_name", ContentName(story, 1)},
                                       {"level", 1},
                                       {"source", source},
                                       {"story_type", EventContext::GetStoryType(story)},
                                       {"download_status", download_status},
                                       {"feature_source", *G::featureSource, Optional},
                                       {"button_name", button_name, Optional},
                                       {"action", action}});
}

void StoryLaunchEvents::LoadStoryEvents(const std::string& action, const std::string& sceneID,
                                        const std::string& screen) {
  VymFireBaseHelper::LogFireBaseEvent("story_scene_load", {Common::Part(),
                                                           Common::CombinedLevel(),
                                                           {"action", action},
                                                           {"screen", screen},
                                                           Common::StoryType(),
                                                           {"scene_id", sceneID}});
}

void StoryLaunchEvents::TriggerLoadingScreenEvents(const std::string& action, double loadTime) {
  VymFireBaseHelper::LogFireBaseEvent("display_loading_screen",
                                      {Common::Part(),
                                       Common::CombinedLevel(),
                                       {"count_time", loadTime, action == "complete"},
                                       {"action", action}});
}

void StoryLaunchEvents::AwardMovesFirebaseEvents(int story) {
  VymFireBaseHelper::LogFireBaseEvent("get_move_balance",
                                      {{"content_name", G::getStoryName(story)},
                                       {"move_reward", 0},
                                       {"story_type", EventContext::GetStoryType(story)},
                                       {"opening_move_balance", StoreConstants::totalMoves}});
}

}  // namespace vym
