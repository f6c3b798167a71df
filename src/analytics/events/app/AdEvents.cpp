#include "analytics/events/app/AdEvents.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "engine/app/Contains.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using E = EventContext;
using Parameters = std::vector<EventParms>;

static bool AtChapterEnd() { return G::ActiveSceneName() == "ChapterEndScreen"; }

// --- Asking for one

// Which button it was, as events name it. Reward games and mini-games say where they were opened from.
static std::string SourceOf(const std::string& placement) {
  struct Source {
    const char* source;
    std::vector<std::string> placements;
  };
  static const std::vector<Source> sources{
      {"store_coins", {G::RVP_StoreCoins}},
      {"store_moves", {G::RVP_StoreMoves}},
      {"daily_rewards", {G::DAILY_REWARD_DOUBLE}},
      {"freegift", {G::FREE_GIFT_ENDSCREEN}},
      {"vipgift_double", {G::VIP_GIFT_ENDSCREEN}},
      {"ftue_story_progress_reward", {G::PROGRESSIVE_REWARD}},
      {"buy_panel_outfit",
       {G::HD_VIDEO_INGAME_BUYPANEL, G::PD_VIDEO_INGAME_BUYPANEL, G::TD_VIDEO_INGAME_BUYPANEL}},
      {"buy_panel_outfit_plusize",
       {G::HD_PLUSIZE_INGAME_BUYPANEL, G::PD_PLUSIZE_INGAME_BUYPANEL, G::TD_PLUSIZE_INGAME_BUYPANEL}},
      {"buy_panel_hair", {G::HAIR_VIDEO_INGAME_BUYPANEL}},
      {"buy_panel_hair_plusize", {G::HAIR_PLUSIZE_INGAME_BUYPANEL}},
      {"not_enough_coins_outfit",
       {G::HD_VIDEO_INGAME_NO_COINS, G::PD_VIDEO_INGAME_NO_COINS, G::TD_VIDEO_INGAME_NO_COINS,
        G::HD_PLUSIZE_INGAME_NO_COINS, G::PD_PLUSIZE_INGAME_NO_COINS, G::TD_PLUSIZE_INGAME_NO_COINS}},
      {"not_enough_coins_hair", {G::HAIR_VIDEO_INGAME_NO_COINS}},
      {"not_enough_coins_hair_plusize", {G::HAIR_PLUSIZE_INGAME_NO_COINS}},
      {"not_enough_coins_dialogue", {G::OUT_OF_COIN_UNLOCK_DIALOG, G::OUT_OF_COIN_UNLOCK_DIALOG_CHAT}},
      {"buy_dialogue_panel",
       {G::UNLOCKDIALOGUE_VIDEO_INGAME_BUYPANEL_CHAT, G::UNLOCKDIALOGUE_VIDEO_INGAME_BUYPANEL}},
      {"moves", {G::RVP_LevelSelectMoves, G::RVP_LevelEndMoves, G::RVP_InGameMoves}},
      {"multiplier",
       {G::RVP_EndScreenReward, G::RVP_EndScreenReward_Microdrama, G::RVP_EndScreenReward_Chat,
        G::RVP_EndScreenMiniStoryWinReward, G::RVP_EndScreenMiniStoryLoseReward}},
      {"game",
       {G::RW_SPIN_WHEEL_SKIP,
        G::RW_SPIN_WHEEL_2X,
        G::RW_SPIN_WHEEL_PLAYAGAIN,
        G::RW_SCRATCH_CARD_SKIP,
        G::RW_SCRATCH_CARD_2X,
        G::RW_SCRATCH_CARD_PLAYAGAIN,
        G::RW_POP_COINS_SKIP,
        G::RW_POP_COINS_2X,
        G::RW_POP_COINS_PLAYAGAIN,
        G::RW_RELAY_REWRDS_SKIP,
        G::RW_RELAY_REWRDS_1,
        G::RW_RELAY_REWRDS_2,
        G::RW_RELAY_REWRDS_3,
        G::RW_REDEEM_CODE_2X,
        G::RV_MULTIPLIER,
        G::RV_HINT,
        G::INT_SKIP_LEVEL,
        G::RW_HIDDENOBJECT_CLAIM_2X_WIN,
        G::RW_HIDDENOBJECT_CLAIM_2X_LOSE,
        G::RW_HIDDENOBJECT_GET_LIFE,
        G::INT_HIDDENOBJECT_HINT,
        G::INT_HIDDENOBJECT_SKIP,
        G::RW_OMO_CLAIM_2X_WIN,
        G::RW_OMO_GET_LIFE,
        G::INT_OMO_HINT,
        G::INT_OMO_SKIP}}};
  auto found = std::ranges::find_if(sources, [&](auto& row) { return Contains(row.placements, placement); });
  if (found == sources.end()) return "";
  std::string source = found->source;
  if (source == "moves") return AtChapterEnd() ? "moves_levelend" : "moves_levelselect";
  return source == "game" ? E::Screens().rewardsHub : source;
}

static EventParms ChapterSeen() { return {"level", Place::Ended().chapter}; }

void AdEvents::TriggerVideoTapEvents(const std::string& sPlacement) {
  OpenScreens open = E::Screens();
  VymFireBaseHelper::LogFireBaseEvent("tap_video_button", {{"source", SourceOf(sPlacement)},
                                                           Common::StoryType(),
                                                           Common::PlayedLast(),
                                                           {"minigame", open.minigame, Optional},
                                                           {"minigame_level", open.minigameLevel, Optional},
                                                           Common::LastLevel()});
}

void AdEvents::NoAdsAvailable(const std::string& type) {
  VymFireBaseHelper::LogFireBaseEvent("no_ads_available", {Common::Part(), {"type", type}, Common::Level()});
  VymFireBaseHelper::LogFireBaseEvent("rewarded_video", {Common::Part(Place::Ended()),
                                                         ChapterSeen(),
                                                         {"status", "no_ads_available"},
                                                         {"source", *G::rewarded_video_source}});
}

// --- Looking for one

bool AdEvents::ShouldAttachDialogueFreeButtonName(const std::string& placementId) {
  return !(*E::INT_ButtonName).empty() && (placementId == G::INT_PLACEMENT_DIALOGUE_FREE_OPTION ||
                                           placementId == G::RV_PLACEMENT_DIALOGUE_FREE_OPTION);
}

// The button that led to it, unless that was one for something else.
static std::string ButtonOf(const std::string& placement) {
  std::string button = E::INT_ButtonName, p = Letters::Lower(placement);
  bool isFreeAnswer = p == G::INT_PLACEMENT_DIALOGUE_FREE_OPTION || p == G::RV_PLACEMENT_DIALOGUE_FREE_OPTION;
  if (isFreeAnswer || button.find("_free") != button.npos || button.starts_with("rvd_")) return button;
  static constexpr std::pair<const char*, const char*> buttons[] = {
      {"hair", "hair"}, {"dialog", "dialogue"}, {"dress", "dress"}, {"outfit", "dress"},
      {"hd_", "dress"}, {"pd_", "dress"},       {"_td", "dress"}};
  for (auto [part, name] : buttons) {
    if (p.find(part) != p.npos) return name;
  }
  return p.starts_with("td") ? "dress" : button;
}

static void TellSearch(const std::string& event, const std::string& placement, const std::string& location,
                       const std::string& action, Parameters more) {
  OpenScreens open = E::Screens();
  bool isScreen = location.empty() || location == "Story";
  Parameters all{Common::Part(),
                 {"action", action},
                 {"type", placement},
                 {"source", isScreen ? E::GetSceneNameForAnalytics() : location},
                 {"screen_id", *G::screen_id},
                 {"button_name", ButtonOf(placement), Optional},
                 {"minigame", open.minigame, Optional},
                 {"minigame_level", open.minigameLevel, Optional}};
  all.insert(all.end(), more.begin(), more.end());
  all.push_back(Common::Level());
  VymFireBaseHelper::LogFireBaseEvent(event, std::move(all));
}

void AdEvents::TriggerLookingForAdsEvents(const std::string& placement, const std::string& location,
                                          const std::string& action) {
  TellSearch("display_looking_for_ads", placement, location, action, {});
}

void AdEvents::TriggerAdNotFoundEvents(const std::string& placement, const std::string& location,
                                       const std::string& action, int count) {
  TellSearch("display_no_video_available", placement, location, action, {{"count", count}});
}

// --- On the screen

static std::string StatusSource() {
  static constexpr std::pair<const char*, const char*> labels[] = {{"_StoriesSelection", "home"},
                                                                   {"ChapterEndScreen", "levelend"}};
  if (Scenes::IsLoaded("Store")) return "store";  // it lies above the others
  std::string scene = G::ActiveSceneName(), hub = E::Screens().rewardsHub;
  if (!hub.empty()) return hub;
  for (auto [name, label] : labels) {
    if (scene == name) return label;
  }
  return "ingame";
}

void AdEvents::TriggertInterstialAdsEvents(const std::string& status, const std::string& type) {
  bool plain = type == "interstitials";
  std::string placement = plain ? *E::INT_PlacementID : *VymAdHelper::lastVideoPlaceMent;
  std::string source = StatusSource();
  OpenScreens open = E::ScreensForAds();
  const DynamicAdsTimerAnalytics& wait = VymAdHelper::InterstitialAnalytics;
  VymFireBaseHelper::LogFireBaseEvent(
      "get_ads_status",
      {Common::StoryType(),
       Common::PlayedLast(),
       {"story_rewind", E::Rewound(), source == "ingame"},
       {"level", E::IsStorySceneActive() ? *G::LastActiveCombinedChapter
                                         : G::GetRecentCompletedChapter(G::currentStoryNumber)},
       {"ads_type", type},
       {"screen_id", *G::screen_id},
       {"type", G::AnalyticsAdType(placement)},
       {"button_name", *E::INT_ButtonName, plain || ShouldAttachDialogueFreeButtonName(placement)},
       {"minigame", open.minigame, Optional},
       {"minigame_level", open.minigameLevel, Optional},
       {"source", source},
       {"timer_type", "Normal", plain},
       {"ftue_interstitals_count", wait.InterstitialCount, plain},
       {"interstitials_timer", wait.Timer, plain},
       {"ads_shown_time", wait.currentTime, plain},
       {"timer", wait.currentTimerName, plain},
       {"status", status}});
}

void AdEvents::GetAdClick(const std::string& type) {
  std::string source = E::GetSceneNameForAnalytics();
  VymFireBaseHelper::LogFireBaseEvent("get_ads_status",
                                      {Common::PlayedLast(),
                                       {"level", G::GetRecentCompletedChapter(G::currentStoryNumber)},
                                       {"status", "AdClicked"},
                                       {"source", source},
                                       Common::StoryType(),
                                       {"story_rewind", E::Rewound(), source == "ingame"},
                                       {"ads_type", type}});
}

// --- What they paid

void AdEvents::AdsWatched(const std::string& action) {
  VymFireBaseHelper::LogFireBaseEvent("ads_watched", {Common::StoryType(), {"action", action}});
  int all = G::totalVideosWatched, videos = G::totalRewardedVideosWatched;
  if (all > 50 || all % 5 != 0 || videos < 1) return;
  VymFireBaseHelper::LogFireBaseEvent(fmt::format("ads_watched_{}", all),
                                      {Common::StoryType(),
                                       {"rewarded_video", videos},
                                       {"rv_to_intersttials_ads", G::RVInterstitials},
                                       {"interstitial", G::TotalInterstitialWatched}});
}

void AdEvents::WatchRewardEvents(const std::string& source, const std::string& popup, const std::string& type,
                                 int count) {
  Place seen = Place::Ended();
  VymFireBaseHelper::LogFireBaseEvent(
      "watch_rewarded_video", {Common::Part(seen),
                               {"story_name", fmt::format("{} {}", E::StoryName(seen), seen.part)},
                               popup.empty() ? EventParms("count", count) : EventParms("popup", popup),
                               {"source", source},
                               {"type", G::AnalyticsAdType(type)},
                               {"action", *VymAdHelper::lastVideoType},
                               ChapterSeen()});
}

void AdEvents::AwardCoinsFirebaseEvents(const std::string& item_category, const std::string& item_name,
                                        const std::string& type, const Price& reward) {
  bool coins = reward.currency == Reward::Type::COIN;
  for (const char* event : {"unlock_item_attempt", "unlock_item"}) {
    VymFireBaseHelper::LogFireBaseEvent(event, {Common::PlayedLast(),
                                                Common::LastLevel(),
                                                {"action", *VymAdHelper::lastVideoType},
                                                {"item_type", "rewards"},
                                                {"item_category", item_category},
                                                {"item_name", item_name},
                                                {"type", type},
                                                {"body_type", E::BodyType()},
                                                {"count", reward.amount},
                                                {"currency_type", coins ? "coins" : "moves"},
                                                {coins ? "count_coins" : "count_moves", reward.amount},
                                                Common::StoryType(),
                                                {"count_video", 1},
                                                {"source", E::TriggerSource()},
                                                {"session_count", G::sessionCount}});
  }
}

void AdEvents::VideoStatus(const Price& reward, const std::string& reward_type, const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("rewarded_video", {Common::Part(Place::Ended()),
                                                         ChapterSeen(),
                                                         {"status", "ads_available"},
                                                         {"reward_type", reward_type},
                                                         {"reward_value", reward.amount},
                                                         {"source", source}});
}

void AdEvents::TriggerCurrencyRewardsEvents(const std::string& action, int coinAmount, int moveAmount,
                                            const std::string& source, const std::string& button_name,
                                            const std::string& item_name) {
  const char* type = coinAmount > 0 && moveAmount > 0 ? "coins_moves" : coinAmount > 0 ? "coin" : "move";
  VymFireBaseHelper::LogFireBaseEvent("currency_reward_popup",
                                      {Common::PlayedLast(),
                                       {"reward_type", type, coinAmount > 0 || moveAmount > 0},
                                       {"coinAmount", coinAmount, Optional},
                                       {"moveAmount", moveAmount, Optional},
                                       {"action", action},
                                       {"source", source},
                                       {"button_name", button_name, Optional},
                                       {"item_name", item_name},
                                       Common::LastLevel()});
}

void AdEvents::TriggerCurrencyRewardsEvents(const std::string& action, const Price& reward,
                                            const std::string& source, const std::string& button_name) {
  bool coins = reward.currency == Reward::Type::COIN;
  VymFireBaseHelper::LogFireBaseEvent("currency_reward_popup", {Common::PlayedLast(),
                                                                {"reward_type", coins ? "coin" : "move"},
                                                                {"reward_amount", reward.amount},
                                                                {"action", action},
                                                                {"source", source},
                                                                {"button_name", button_name, Optional},
                                                                Common::LastLevel()});
}

}  // namespace vym
