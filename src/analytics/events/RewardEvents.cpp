#include "analytics/events/RewardEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "engine/app/Enums.h"
#include "engine/text/Letters.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using E = EventContext;
using G = GameConstants;

static EventParms HubSource() { return {"source", E::Screens().rewardsHub}; }
static EventParms MiniGameLevel() {
  int level = E::GetMiniGameLevel();
  return {"minigame_level", level, level >= 0};
}

void RewardEvents::FreeRewardList(const std::string& action, const std::string& button_name,
                                  const std::string& minigame, const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("free_rewards_list",
                                      {Common::PlayedLast(),
                                       Common::CombinedLevel(),
                                       Common::StoryType(),
                                       {"action", action},
                                       Common::ScreenId(),
                                       {"button_name", button_name, Optional},
                                       MiniGameLevel(),
                                       {"minigame", minigame, Optional},
                                       {"floater_creative", *G::FloaterCreative, Optional},
                                       source.empty() ? HubSource() : EventParms{"source", source}});
}

void RewardEvents::FTUERewardsShown(const std::string& minigame) {
  if (G::FTUEMinigameEvent.Exists()) return;
  G::FTUEMinigameEvent = true;
  VymFireBaseHelper::LogFireBaseEvent(
      "ftue_free_rewards_list",
      {{"action", "tap"}, Common::StoryType(), Common::ScreenId(), MiniGameLevel(), {"minigame", minigame}});
}

void RewardEvents::TriggerRewardsInfoPopupEvents(const std::string& action, const std::string& button) {
  VymFireBaseHelper::LogFireBaseEvent("rewards_info_popup", {Common::PlayedLast(),
                                                             Common::CombinedLevel(),
                                                             {"button_name", button, Optional},
                                                             {"source", "home"},
                                                             Common::StoryType(),
                                                             {"action", action}});
}

void RewardEvents::rewards_info_popup(const std::string& action, const std::string& minigame,
                                      const std::string& source, Reward::Type currency_type) {
  VymFireBaseHelper::LogFireBaseEvent(
      "rewards_info_popup", {Common::Part(),
                             {"action", action},
                             {"minigame", minigame},
                             {"currency_type", currency_type == Reward::Type::COIN ? "coins" : "moves"},
                             Common::CombinedLevel(),
                             Common::StoryType(),
                             {"source", source}});
}

void RewardEvents::MiniGameRewards(const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("tap_minigame_reward_button", {Common::PlayedLast(),
                                                                     Common::StoryType(),
                                                                     {"action", "tap"},
                                                                     {"button_name", "minigame"},
                                                                     Common::CombinedLevel(),
                                                                     {"source", source}});
}

void RewardEvents::TriggerRewardsRedDotEvents(const std::string& reward_available) {
  VymFireBaseHelper::LogFireBaseEvent("red_dot_notify", {Common::PlayedLast(),
                                                         Common::CombinedLevel(),
                                                         {"reward_available", reward_available},
                                                         {"category", "rewards"}});
}

void RewardEvents::RedDotRewards() {
  VymFireBaseHelper::LogFireBaseEvent("red_dot_rewards", {{"state", "available"}});
}

// --- What was won

void RewardEvents::RewardsUnlockItemEvents(const Unlocked& what, Reward::Type currency) {
  VymFireBaseHelper::LogFireBaseEvent(
      "unlock_item",
      {Common::PlayedLast(),
       Common::CombinedLevel(),
       {"action", what.action},
       {"minigame", what.minigame},
       Common::ScreenId(),
       {"type", what.type, Optional},
       {"currency_type", Letters::Lower(Enums<Reward::Type>::Name(currency)), currency != Reward::Type::NONE},
       {"coins", what.coins, Optional},
       {"moves", what.moves, Optional},
       {"count_diamonds", what.diamonds, Optional},
       Common::StoryType(),
       {"minigame_level", what.level, Optional},
       HubSource()});
}

void RewardEvents::RewardsUnlockItemAttemptEvents(const Unlocked& what, const std::string& currency) {
  VymFireBaseHelper::LogFireBaseEvent("unlock_item_attempt", {Common::PlayedLast(),
                                                              Common::CombinedLevel(),
                                                              Common::StoryType(),
                                                              {"action", what.action},
                                                              Common::Rewound(),
                                                              {"minigame", what.minigame},
                                                              {"count_video", 1},
                                                              {"type", what.type},
                                                              Common::ScreenId(),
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
  VymFireBaseHelper::LogFireBaseEvent("minigame_gameplay_screen", {Common::PlayedLast(),
                                                                   Common::CombinedLevel(),
                                                                   {"action", action},
                                                                   Common::ScreenIdOfScene(),
                                                                   {"minigame", minigame},
                                                                   {"status", status, Optional},
                                                                   {"button_name", button_name, Optional},
                                                                   Common::StoryType(),
                                                                   HubSource()});
}

void RewardEvents::Minigame_interim_Screen(const std::string& action, const std::string& minigame,
                                           const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("minigame_interim_screen", {Common::PlayedLast(),
                                                                  {"action", action},
                                                                  {"minigame", minigame},
                                                                  Common::ScreenId(),
                                                                  {"button_name", button_name, Optional},
                                                                  Common::CombinedLevel(),
                                                                  Common::StoryType(),
                                                                  HubSource()});
}

void RewardEvents::Minigame_gameplay_Screen_POP(const std::string& action, const std::string& button_name,
                                                int level) {
  VymFireBaseHelper::LogFireBaseEvent("minigame_gameplay_screen", {Common::PlayedLast(),
                                                                   Common::CombinedLevel(),
                                                                   {"action", action},
                                                                   Common::ScreenIdOfScene(),
                                                                   {"minigame_level", level, Optional},
                                                                   {"max_timer", 30},
                                                                   {"total_coins", 100},
                                                                   {"minigame", "love_meter"},
                                                                   {"button_name", button_name, Optional},
                                                                   Common::StoryType(),
                                                                   HubSource()});
}

void RewardEvents::Minigame_timer_POP(const std::string& minigame, int level, const std::string& screen) {
  VymFireBaseHelper::LogFireBaseEvent("free_play_in_timer", {Common::PlayedLast(),
                                                             Common::CombinedLevel(),
                                                             Common::ScreenIdOfScene(),
                                                             {"minigame_level", level},
                                                             {"minigame", minigame},
                                                             {"screen", screen},
                                                             Common::StoryType()});
}

void RewardEvents::Minigame_interim_Screen_POP(const std::string& eventName, const std::string& action,
                                               const Round& round, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent(eventName, {Common::PlayedLast(),
                                                  {"action", action},
                                                  {"minigame", "love_meter"},
                                                  Common::ScreenId(),
                                                  {"minigame_level", round.level},
                                                  {"status", round.status},
                                                  {"max_timer", 30},
                                                  {"total_coins", 100},
                                                  {"count_coins", round.coins},
                                                  {"timer", round.seconds},
                                                  {"button_name", button_name, Optional},
                                                  Common::CombinedLevel(),
                                                  Common::StoryType(),
                                                  HubSource()});
}

void RewardEvents::Minigame_abondon_Pop_exitPopup(const std::string& action, const std::string& button_name,
                                                  const Round& round) {
  VymFireBaseHelper::LogFireBaseEvent("display_abandon_level_popup", {Common::PlayedLast(),
                                                                      Common::CombinedLevel(),
                                                                      {"action", action},
                                                                      {"minigame", "love_meter"},
                                                                      {"minigame_level", round.level},
                                                                      {"max_timer", 30},
                                                                      {"total_coins", 100},
                                                                      {"count_coins", round.coins},
                                                                      {"timer", round.seconds},
                                                                      Common::ScreenIdOfScene(),
                                                                      {"button_name", button_name, Optional},
                                                                      HubSource()});
}

void RewardEvents::Minigame_abondon_Pop(const std::string& button_name, const Round& round) {
  VymFireBaseHelper::LogFireBaseEvent("display_minigame_abandon", {Common::PlayedLast(),
                                                                   Common::CombinedLevel(),
                                                                   {"action", "tap"},
                                                                   {"status", "abandon"},
                                                                   {"minigame", "love_meter"},
                                                                   {"max_timer", 30},
                                                                   {"total_coins", 100},
                                                                   {"count_coins", round.coins},
                                                                   {"timer", round.seconds},
                                                                   {"minigame_level", round.level},
                                                                   Common::ScreenIdOfScene(),
                                                                   {"button_name", button_name},
                                                                   HubSource()});
}

void RewardEvents::TriggerMiniGameStartEvents(const std::string& contentname, int level) {
  VymFireBaseHelper::LogFireBaseEvent("start_level", {{"content_name", contentname}, {"level", level}});
}

void RewardEvents::TriggerPlayAndEarnEvents(const std::string& action, const std::string& source,
                                            const std::string& state, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent(
      "play_and_earn_popup", {Common::PlayedLast(),
                              Common::CombinedLevel(),
                              {"action", action},
                              Common::Rewound(),
                              {"state", state},
                              {"count_diamonds", int(DynamicConstants::InGameAdRewardDiamond)},
                              {"count_coins", int(DynamicConstants::InGameAdRewardCoin)},
                              Common::StoryType(),
                              {"button_name", button_name, Optional},
                              {"auto_popup_count", E::GetPlayAndEarnPopupCount(), source == "ingame_auto"},
                              {"source", source}});
}

void RewardEvents::TriggerPlayAndEarnBadgeEvents(const std::string& action, const std::string& ads_state) {
  VymFireBaseHelper::LogFireBaseEvent("play_and_earn_badge", {Common::PlayedLast(),
                                                              Common::CombinedLevel(),
                                                              {"action", action},
                                                              {"ads_state", ads_state, Optional}});
}

}  // namespace vym
