#include "analytics/events/PetEvents.h"

#include "ads/AdPlacements.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using E = EventContext;
using G = GameConstants;

void PetEvents::ProgressiveRewardsEvents(const std::string& action, int progress, int rewardAmount,
                                         const std::string& state, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("ftue_story_progress_reward_popup",
                                      {Common::PlayedLast(),
                                       Common::CombinedLevel(),
                                       {"progress", progress},
                                       Common::StoryType(),
                                       {"rewardAmount", rewardAmount, Optional},
                                       {"state", state},
                                       {"button_name", button_name, Optional},
                                       Common::ScreenId(),
                                       {"action", action}});
}

void PetEvents::ProgressiveRewardsUnlockEvents(const std::string& action, const std::string& eventname,
                                               int coins) {
  VymFireBaseHelper::LogFireBaseEvent(eventname, {Common::Part(),
                                                  {"level", *G::currentChapterNumber},
                                                  {"screen_id", *G::screen_id, Optional},
                                                  Common::StoryType(),
                                                  {"type", G::PROGRESSIVE_REWARD},
                                                  {"item_name", "ftue_story_progress_reward"},
                                                  {"source", "ingame"},
                                                  {"item_type", "reward"},
                                                  {"count", 1},
                                                  Common::Rewound(),
                                                  {"count_coins", coins, Optional},
                                                  {"action", action}});
}

// A jar that was already full before these coins runs over.
void PetEvents::TriggerProgressiveRewards(int count, int total_count, int bgIndex, int milestone) {
  const char* full = total_count < milestone ? "no" : total_count >= milestone + count ? "overflowed" : "yes";
  VymFireBaseHelper::LogFireBaseEvent("story_progressive_reward_progress",
                                      {Common::PlayedLast(),
                                       Common::CombinedLevel(),
                                       {"count", count},
                                       {"total_count", total_count},
                                       {"bank_full", full},
                                       {"screen_id", *G::screen_id, Optional},
                                       {"bgIndex", bgIndex}});
}

void PetEvents::EndScreeGiftEvents(const std::string& action, const std::string& itemType, int amount,
                                   bool complete, const std::string& button_name) {
  std::string hub = E::Screens().rewardsHub;
  VymFireBaseHelper::LogFireBaseEvent("display_freegift",
                                      {{"action", action},
                                       Common::PlayedLast(),
                                       {"level", G::GetRecentCompletedChapter(G::currentStoryNumber)},
                                       {"item_type", itemType},
                                       {"currency_type", "coins"},
                                       Common::ScreenId(),
                                       {"button_name", button_name, Optional},
                                       {"progress", complete ? "complete" : "incomplete"},
                                       {"count_coins", amount, Optional},
                                       {"source", hub.empty() ? "endscreen" : hub}});
}

void PetEvents::GiftClaimed(int coins, bool withVideo) {
  VymFireBaseHelper::LogFireBaseEvent(
      "minigame_claim", {Common::ScreenId(),
                         {"button_name", withVideo ? "special_gift_video" : "special_gift_claim"},
                         {"type", G::VIP_GIFT_ENDSCREEN, withVideo},
                         {"count", coins}});
}

}  // namespace vym
