#include "analytics/events/GiftEvents.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/app/AdEvents.h"
#include "analytics/events/Common.h"
#include "engine/app/Enums.h"
#include "engine/text/Letters.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using E = EventContext;
using G = GameConstants;

// --- Each day

void GiftEvents::LoginRewardsEvents(const std::string& action, const std::string& button_name, int coins,
                                    int moves, int day, const std::string& source) {
  const char* currency = coins > 0 && moves > 0 ? "combined" : coins > 0 ? "coins" : "moves";
  VymFireBaseHelper::LogFireBaseEvent(
      action == "completed" ? "all_login_daily_reward_claimed" : "display_daily_login_reward_popup",
      {Common::Part(),
       Common::LastLevel(),
       {"action", action},
       {"button_name", button_name, Optional},
       {"currency_type", currency, coins > 0 || moves > 0},
       {"count_coins", coins, Optional},
       {"count_moves", moves, Optional},
       {"day", day + 1, Optional},
       {"source", source, Optional},
       {"popup_name", "daily_login"}});
}

void GiftEvents::LoginRewardsResetEvents(const std::string& status, int lastClaimedDay, int missedDays) {
  std::vector<int> missed;
  for (int day = lastClaimedDay + 1; day <= std::min(lastClaimedDay + missedDays, 7); ++day) {
    missed.push_back(day);
  }
  VymFireBaseHelper::LogFireBaseEvent("display_reset_daily_login_reward_popup",
                                      {{"status", status},
                                       {"last_collected_day", lastClaimedDay},
                                       {"missed_days", fmt::format("{}", fmt::join(missed, ","))},
                                       {"total_no_of_missed_days", missedDays}});
}

void GiftEvents::LoginRewardsInfoEvents(const std::string& action, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent(
      "daily_login_guide_popup",
      {Common::Part(), Common::LastLevel(), {"button_name", button_name, Optional}, {"action", action}});
}

void GiftEvents::LoginRewardsUnlockEvents(const std::string& eventName, const std::string& date, int coins,
                                          int moves) {
  bool both = coins > 0 && moves > 0, any = coins > 0 || moves > 0;
  VymFireBaseHelper::LogFireBaseEvent(eventName, {Common::Part(),
                                                  Common::LastLevel(),
                                                  {"action", *VymAdHelper::lastVideoType},
                                                  {"item_type", "daily_reward"},
                                                  {"item_name", "birthday_event"},
                                                  {"date", date},
                                                  {"currency_type",
                                                   both        ? "combined"
                                                   : coins > 0 ? "coins"
                                                               : "moves",
                                                   any},
                                                  {"count_coins", coins, Optional},
                                                  {"count_moves", moves, Optional},
                                                  {"type",
                                                   both        ? "rv_login_rewards_combine"
                                                   : coins > 0 ? "rv_login_rewards_coins"
                                                               : "rv_login_rewards_moves",
                                                   any},
                                                  {"count_video", 1},
                                                  {"source", E::TriggerSource()},
                                                  {"session_count", G::sessionCount}});
}

void GiftEvents::DailyRewardEvents(const std::string& action, const std::vector<Reward>& rewardSet,
                                   int multiplier) {
  auto amountOf = [&](Reward::Type currency) {
    auto found = std::ranges::find(rewardSet, currency, &Reward::type);
    return found == rewardSet.end() ? 0 : multiplier * found->Amount;
  };
  int coins = amountOf(Reward::Type::COIN), moves = amountOf(Reward::Type::MOVE);
  const char* currency = coins > 0 && moves > 0 ? "coins_moves" : coins > 0 ? "coins" : "moves";
  std::string told = action == "shown" ? action : multiplier == 1 ? "close_coins" : "close_video";
  VymFireBaseHelper::LogFireBaseEvent("display_daily_reward",
                                      {{"currency_type", currency, coins > 0 || moves > 0},
                                       {"count_coins", coins, Optional},
                                       {"count_moves", moves, Optional},
                                       {"source", "auto"},
                                       {"action", told}});
  if (told == "close_video" && coins > 0)
    AdEvents::WatchRewardEvents("auto", "", "daily_reward_video", coins);
}

// --- In a chapter

void GiftEvents::SurprisePopupEvents(const std::string& action, const std::string& source,
                                     const std::string& button_name, int coins, int diamonds) {
  VymFireBaseHelper::LogFireBaseEvent("suprise_reward_popup", {Common::Part(),
                                                               {"level", *G::currentChapterNumber},
                                                               {"source", source},
                                                               {"button_name", button_name, Optional},
                                                               {"reward_coins", coins, Optional},
                                                               {"reward_diamonds", diamonds, Optional},
                                                               {"action", action}});
}

void GiftEvents::SurprisePopupUnlockEvents(const std::string& eventname, const std::string& source, int coins,
                                           int diamonds) {
  VymFireBaseHelper::LogFireBaseEvent(eventname, {Common::Part(),
                                                  {"level", *G::currentChapterNumber},
                                                  {"type", "suprise_reward_rv"},
                                                  {"source", source},
                                                  Common::Rewound(),
                                                  {"reward_coins", coins, Optional},
                                                  {"reward_diamonds", diamonds, Optional},
                                                  {"screen_id", *G::screen_id, Optional},
                                                  {"action", "video"}});
}

// --- Codes. The codes themselves are told to nobody.

void GiftEvents::redeem_code_screen(const std::string& action, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("redeem_code_screen", {Common::PlayedLast(),
                                                             Common::CombinedLevel(),
                                                             {"action", action},
                                                             Common::ScreenId(),
                                                             {"button_name", button_name, Optional},
                                                             {"source", E::Screens().rewardsHub}});
}

void GiftEvents::redeem_reward_popup(const std::string& action, int amount, Reward::Type currency_type,
                                     const std::string& button_name, const std::string& scenario) {
  VymFireBaseHelper::LogFireBaseEvent(
      "redeem_reward_popup", {Common::PlayedLast(),
                              {"action", action},
                              {"count", amount, Optional},
                              {"currency_type", Letters::Lower(Enums<Reward::Type>::Name(currency_type)),
                               currency_type != Reward::Type::NONE},
                              {"button_name", button_name, Optional},
                              {"scenario", scenario, Optional},
                              Common::CombinedLevel(),
                              Common::ScreenId(),
                              {"source", E::Screens().rewardsHub}});
}

}  // namespace vym
