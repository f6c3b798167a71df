#include "analytics/events/RewardEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "engine/app/Enums.h"
#include "engine/text/Letters.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using E = EventContext;
using G = GameConstants;

static EventParms RewardContent() { return {"content_name", G::GetLastPlayedContentName()}; }
static EventParms RewardLevel() { return {"level", G::combinedChapterNumber()}; }
static EventParms RewardStoryType() { return {"story_type", E::GetCurrentStoryType()}; }
static EventParms HubSource() { return {"source", E::Screens().rewardsHub}; }
static EventParms ScreenInStory() {
  return {"screen_id", *G::screen_id, E::IsStorySceneActive() && !(*G::screen_id).empty()};
}
static EventParms ScreenInStoryScene() { return {"screen_id", *G::screen_id, E::IsStorySceneActive()}; }
static EventParms MiniGameLevel() {
  int level = E::GetMiniGameLevel();
  return {"minigame_level", level, level >= 0};
}

void RewardEvents::FreeRewardList(const std::string& action, const std::string& button_name,
                                  const std::string& minigame) {
  VymFireBaseHelper::LogFireBaseEvent("free_rewards_list",
                                      {RewardContent(),
                                       RewardLevel(),
                                       RewardStoryType(),
                                       {"action", action},
                                       ScreenInStory(),
                                       {"button_name", button_name, Optional},
                                       MiniGameLevel(),
                                       {"minigame", minigame, Optional},
                                       {"floater_creative", *G::FloaterCreative, Optional},
                                       HubSource()});
}

void RewardEvents::FTUERewardsShown(const std::string& minigame) {
  VymFireBaseHelper::LogFireBaseEvent(
      "ftue_free_rewards_list",
      {{"action", "tap"}, RewardStoryType(), ScreenInStory(), MiniGameLevel(), {"minigame", minigame}});
}

void RewardEvents::TriggerRewardsInfoPopupEvents(const std::string& action, const std::string& button) {
  VymFireBaseHelper::LogFireBaseEvent("rewards_info_popup", {RewardContent(),
                                                             RewardLevel(),
                                                             {"button_name", button, Optional},
                                                             {"source", "home"},
                                                             RewardStoryType(),
                                                             {"action", action}});
}

void RewardEvents::MiniGameRewards(const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("tap_minigame_reward_button", {RewardContent(),
                                                                     RewardStoryType(),
                                                                     {"action", "tap"},
                                                                     {"button_name", "minigame"},
                                                                     RewardLevel(),
                                                                     {"source", source}});
}

void RewardEvents::TriggerRewardsRedDotEvents(const std::string& reward_available) {
  VymFireBaseHelper::LogFireBaseEvent(
      "red_dot_notify",
      {RewardContent(), RewardLevel(), {"reward_available", reward_available}, {"category", "rewards"}});
}

// --- What was won

void RewardEvents::RewardsUnlockItemEvents(const Unlocked& what, Reward::Type currency) {
  VymFireBaseHelper::LogFireBaseEvent(
      "unlock_item",
      {RewardContent(),
       RewardLevel(),
       {"action", what.action},
       {"minigame", what.minigame},
       ScreenInStory(),
       {"type", what.type, Optional},
       {"currency_type", Letters::Lower(Enums<Reward::Type>::Name(currency)), currency != Reward::Type::NONE},
       {"coins", what.coins, Optional},
       {"moves", what.moves, Optional},
       {"count_diamonds", what.diamonds, Optional},
       RewardStoryType(),
       {"minigame_level", what.level, Optional},
       HubSource()});
}

void RewardEvents::RewardsUnlockItemAttemptEvents(const Unlocked& what, const std::string& currency) {
  VymFireBaseHelper::LogFireBaseEvent("unlock_item_attempt", {RewardContent(),
                                                              RewardLevel(),
                                                              RewardStoryType(),
                                                              {"action", what.action},
                                                              {"story_rewind", E::Rewound()},
                                                              {"minigame", what.minigame},
                                                              {"count_video", 1},
                                                              {"type", what.type},
                                                              ScreenInStory(),
                                                              {"currency_type", currency},
                                                              {"coins", what.coins, Optional},
                                                              {"moves", what.moves, Optional},
                                                              {"count_diamonds", what.diamonds, Optional},
                                                              {"minigame_level", what.level, Optional},
                                                              HubSource()});
}

// --- Games

void RewardEvents::Minigame_gameplay_Screen(const std::string& action, const std::string& minigame,
                                            const std::string& button_name, const std::string& status) {
  VymFireBaseHelper::LogFireBaseEvent("minigame_gameplay_screen", {RewardContent(),
                                                                   RewardLevel(),
                                                                   {"action", action},
                                                                   ScreenInStoryScene(),
                                                                   {"minigame", minigame},
                                                                   {"status", status, Optional},
                                                                   {"button_name", button_name, Optional},
                                                                   RewardStoryType(),
                                                                   HubSource()});
}

void RewardEvents::Minigame_interim_Screen(const std::string& action, const std::string& minigame,
                                           const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("minigame_interim_screen", {RewardContent(),
                                                                  {"action", action},
                                                                  {"minigame", minigame},
                                                                  ScreenInStory(),
                                                                  {"button_name", button_name, Optional},
                                                                  RewardLevel(),
                                                                  RewardStoryType(),
                                                                  HubSource()});
}

void RewardEvents::Minigame_gameplay_Screen_POP(const std::string& action, const std::string& button_name,
                                                int level) {
  VymFireBaseHelper::LogFireBaseEvent("minigame_gameplay_screen", {RewardContent(),
                                                                   RewardLevel(),
                                                                   {"action", action},
                                                                   ScreenInStoryScene(),
                                                                   {"minigame_level", level, Optional},
                                                                   {"max_timer", 30},
                                                                   {"total_coins", 100},
                                                                   {"minigame", "love_meter"},
                                                                   {"button_name", button_name, Optional},
                                                                   RewardStoryType(),
                                                                   HubSource()});
}

void RewardEvents::Minigame_timer_POP(const std::string& minigame, int level, const std::string& screen) {
  VymFireBaseHelper::LogFireBaseEvent("free_play_in_timer", {RewardContent(),
                                                             RewardLevel(),
                                                             ScreenInStoryScene(),
                                                             {"minigame_level", level},
                                                             {"minigame", minigame},
                                                             {"screen", screen},
                                                             RewardStoryType()});
}

void RewardEvents::Minigame_interim_Screen_POP(const std::string& eventName, const std::string& action,
                                               const Round& round, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent(eventName, {RewardContent(),
                                                  {"action", action},
                                                  {"minigame", "love_meter"},
                                                  ScreenInStory(),
                                                  {"minigame_level", round.level},
                                                  {"status", round.status},
                                                  {"max_timer", 30},
                                                  {"total_coins", 100},
                                                  {"count_coins", round.coins},
                                                  {"timer", round.seconds},
                                                  {"button_name", button_name, Optional},
                                                  RewardLevel(),
                                                  RewardStoryType(),
                                                  HubSource()});
}

void RewardEvents::Minigame_abondon_Pop_exitPopup(const std::string& action, const std::string& button_name,
                                                  const Round& round) {
  VymFireBaseHelper::LogFireBaseEvent("display_abandon_level_popup", {RewardContent(),
                                                                      RewardLevel(),
                                                                      {"action", action},
                                                                      {"minigame", "love_meter"},
                                                                      {"minigame_level", round.level},
                                                                      {"max_timer", 30},
                                                                      {"total_coins", 100},
                                                                      {"count_coins", round.coins},
                                                                      {"timer", round.seconds},
                                                                      ScreenInStoryScene(),
                                                                      {"button_name", button_name, Optional},
                                                                      HubSource()});
}

void RewardEvents::Minigame_abondon_Pop(const std::string& button_name, const Round& round) {
  VymFireBaseHelper::LogFireBaseEvent("display_minigame_abandon", {RewardContent(),
                                                                   RewardLevel(),
                                                                   {"action", "tap"},
                                                                   {"status", "abandon"},
                                                                   {"minigame", "love_meter"},
                                                                   {"max_timer", 30},
                                                                   {"total_coins", 100},
                                                                   {"count_coins", round.coins},
                                                                   {"timer", round.seconds},
                                                                   {"minigame_level", round.level},
                                                                   ScreenInStoryScene(),
                                                                   {"button_name", button_name},
                                                                   HubSource()});
}

void RewardEvents::TriggerMiniGameStartEvents(const std::string& contentname, int level) {
  VymFireBaseHelper::LogFireBaseEvent("start_level", {{"content_name", contentname}, {"level", level}});
}

void RewardEvents::TriggerPlayAndEarnEvents(const std::string& action, const std::string& source,
                                            const std::string& state, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent(
      "play_and_earn_popup", {RewardContent(),
                              RewardLevel(),
                              {"action", action},
                              {"story_rewind", E::Rewound()},
                              {"state", state},
                              {"count_diamonds", int(DynamicConstants::InGameAdRewardDiamond)},
                              {"count_coins", int(DynamicConstants::InGameAdRewardCoin)},
                              RewardStoryType(),
                              {"button_name", button_name, Optional},
                              {"auto_popup_count", E::GetPlayAndEarnPopupCount(), source == "ingame_auto"},
                              {"source", source}});
}

}  // namespace vym
