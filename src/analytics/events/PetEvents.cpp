#include "analytics/events/PetEvents.h"

#include "ads/AdPlacements.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using E = EventContext;
using G = GameConstants;

static EventParms ScreenOfStory() {
  return {"screen_id", *G::screen_id, E::IsStorySceneActive() && !(*G::screen_id).empty()};
}

void PetEvents::ProgressiveRewardsEvents(const std::string& action, int progress, int rewardAmount,
                                         const std::string& state, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("ftue_story_progress_reward_popup",
                                      {{"content_name", G::GetLastPlayedContentName()},
                                       {"level", G::combinedChapterNumber()},
                                       {"progress", progress},
                                       {"story_type", E::GetCurrentStoryType()},
                                       {"rewardAmount", rewardAmount, Optional},
                                       {"state", state},
                                       {"button_name", button_name, Optional},
                                       ScreenOfStory(),
                                       {"action", action}});
}

void PetEvents::ProgressiveRewardsUnlockEvents(const std::string& action, const std::string& eventname,
                                               int coins) {
  VymFireBaseHelper::LogFireBaseEvent(eventname, {{"content_name", E::StoryPartName()},
                                                  {"level", *G::currentChapterNumber},
                                                  {"screen_id", *G::screen_id, Optional},
                                                  {"story_type", E::GetCurrentStoryType()},
                                                  {"type", G::PROGRESSIVE_REWARD},
                                                  {"item_name", "ftue_story_progress_reward"},
                                                  {"source", "ingame"},
                                                  {"item_type", "reward"},
                                                  {"count", 1},
                                                  {"story_rewind", E::Rewound()},
                                                  {"count_coins", coins, Optional},
                                                  {"action", action}});
}

// A jar that was already full before these coins runs over.
void PetEvents::TriggerProgressiveRewards(int count, int total_count, int bgIndex, int milestone) {
  const char* full = total_count < milestone ? "no" : total_count >= milestone + count ? "overflowed" : "yes";
  VymFireBaseHelper::LogFireBaseEvent("story_progressive_reward_progress",
                                      {{"content_name", G::GetLastPlayedContentName()},
                                       {"level", G::combinedChapterNumber()},
                                       {"count", count},
                                       {"total_count", total_count},
                                       {"bank_full", full},
                                       {"screen_id", *G::screen_id, Optional},
                                       {"bgIndex", bgIndex}});
}

void PetEvents::EndScreeGiftEvents(const std::string& action, const std::string& itemType, int amount,
                                   bool complete, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("display_freegift",
                                      {{"action", action},
                                       {"content_name", G::GetLastPlayedContentName()},
                                       {"level", G::GetRecentCompletedChapter(G::currentStoryNumber)},
                                       {"item_type", itemType},
                                       {"currency_type", "coins"},
                                       ScreenOfStory(),
                                       {"button_name", button_name, Optional},
                                       {"progress", complete ? "complete" : "incomplete"},
                                       {"count_coins", amount, Optional},
                                       {"source", E::Screens().rewardsHub}});
}

void PetEvents::GiftClaimed(int coins, bool withVideo) {
  VymFireBaseHelper::LogFireBaseEvent(
      "minigame_claim", {ScreenOfStory(),
                         {"button_name", withVideo ? "special_gift_video" : "special_gift_claim"},
                         {"type", G::VIP_GIFT_ENDSCREEN, withVideo},
                         {"count", coins}});
}

}  // namespace vym
