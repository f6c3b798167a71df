#include "analytics/events/ChapterEndEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"

namespace vym {

using G = GameConstants;

// Once a chapter is finished, or another one chosen, the reader stands there; what is told is the one left.
static EventParms ContentLeft(const std::string& source) {
  bool isElsewhere = source == "end_screen_home" || source == "pause_chapter_list";
  return isElsewhere ? Common::PlayedLast() : Common::Part();
}
static int ChapterLeft(const std::string& source) {
  if (source == "pause_chapter_list") return EventContext::LastPlayedChapterForAbandon;
  return source == "end_screen_home" ? *G::LastActiveChapter : *G::currentChapterNumber;
}

void ChapterEndEvents::AbandonLevelFirebaseEvents(const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("abandon_level", {ContentLeft(source),
                                                        {"level", ChapterLeft(source)},
                                                        Common::Rewound(),
                                                        {"source_type", EventContext::GetInGameSource()},
                                                        {"screen", *EventContext::lastBgChange},
                                                        {"checkpoint_no", G::LastSavedScene},
                                                        Common::StoryType(),
                                                        {"source", source}});
}

void ChapterEndEvents::HomeLevelFirebaseEvents(const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("home_level", {ContentLeft(source),
                                                     Common::Rewound(),
                                                     {"level", ChapterLeft(source)},
                                                     Common::StoryType(),
                                                     {"source", source}});
}

void ChapterEndEvents::ReplayLevelFirebaseEvents(const std::string& source) {
  Place read = Place::Ended();
  VymFireBaseHelper::LogFireBaseEvent(
      "replay_level", {Common::Part(read), {"level", read.chapter}, Common::StoryType(), {"source", source}});
}

void ChapterEndEvents::SaveExitAnalyticsEvents() {
  VymFireBaseHelper::LogFireBaseEvent("save_exit", {{"action", "tap"},
                                                    {"source", EventContext::GetInGameSource()},
                                                    {"screen", *EventContext::lastBgChange},
                                                    Common::Part(),
                                                    {"level", G::currentChapterNumber},
                                                    Common::StoryType(),
                                                    Common::Rewound(),
                                                    {"checkpoint_no", G::LastSavedScene}});
  if (G::currentChapterNumber != 1) return;
  VymFireBaseHelper::LogFireBaseEvent("ftue_tap_save_and_exit", {Common::Part(), {"level", 1}});
}

// How a mini story went; nothing for other stories.
static std::vector<EventParms> Outcome() {
  auto config = G::GetStoryConfig();
  if (!config || !config->IsMiniStory()) return {};
  return {{"end_reason", MiniGameDataManager::IsLost(G::currentStoryNumber) ? "lose" : "win"},
          {"dialogue_chosen", MiniGameDataManager::AnswersGiven(G::currentStoryNumber), Optional},
          {"item_chosen", *EventContext::selectedID}};
}

static void Log(const std::string& event, std::vector<EventParms> first,
                const std::vector<EventParms>& last) {
  std::ranges::copy(Outcome(), std::back_inserter(first));
  std::ranges::copy(last, std::back_inserter(first));
  VymFireBaseHelper::LogFireBaseEvent(event, std::move(first));
}

static double SecondsSince(const engine::DateTime& start) {
  return std::round((engine::DateTime::Now() - start) * 100) / 100;
}

void ChapterEndEvents::EndLevelFireBaseEvents(int coins, int diamonds) {
  static const OnDevice<int> firstEnd{"ftueendlevel"};
  if (G::FTUEvents == 1 && !firstEnd.Exists()) {
    VymFireBaseHelper::LogFireBaseEvent("ftue_end_level_1",
                                        {Common::Part(), Common::StoryType(), {"session", G::sessionCount}});
  }
  firstEnd = 1;
  Log("end_level",
      {Common::Part(),
       Common::LastLevel(),
       {"combinedlevel", G::combinedChapterNumber()},
       Common::StoryType(),
       {"closing_coin_balance", StoreConstants::totalCoins},
       {"closing_move_balance", StoreConstants::totalMoves},
       {"coins_earned", coins},
       {"diamonds_earned", diamonds}},
      {{"parallel_track", EventContext::GetParallelTrack(), Optional},
       {"internet", int(G::NetAvailable())},
       {"time_spent", SecondsSince(G::levelStartTime)}});
  if (!G::isAvatarTimeStarted || *EventContext::avatarChapter != Place::Current()) return;
  G::isAvatarTimeStarted = false;
  VymFireBaseHelper::LogFireBaseEvent("timespent_from_avatar",
                                      {Common::Part(),
                                       {"level", G::currentChapterNumber},
                                       Common::StoryType(),
                                       {"time_spent", SecondsSince(G::avatarStartTime)}});
}

void ChapterEndEvents::InterimScreenEvents(const std::string& action, int coins, int diamonds,
                                           const std::string& button, const std::string& eventNameSufix) {
  bool both = (coins > 0) == (diamonds > 0);
  Log("display_interim_screen" + eventNameSufix,
      {Common::PlayedLast(),
       Common::LastLevel(),
       {"button_name", button, Optional},
       {"count_coins", coins, Optional},
       {"count_diamonds", diamonds, Optional},
       Common::StoryType(),
       {"currency_type", both        ? "coins_diamonds"
                         : coins > 0 ? "coins"
                                     : "diamonds"}},
      {{"action", action}});
}

void ChapterEndEvents::DoubleRewardLevelendFirebaseEvents(int coins, int diamonds, const std::string& action,
                                                          const std::string& adPlacement) {
  for (const char* event : {"unlock_item_attempt", "unlock_item"}) {
    Log(event,
        {Common::PlayedLast(),
         Common::LastLevel(),
         {"action", action},
         {"type", G::AnalyticsAdType(adPlacement)},
         {"item_name", "interim_rwd_multiplier"},
         {"item_type", "rewards"},
         {"count_coins", coins},
         {"count_diamonds", diamonds},
         {"body_type", EventContext::BodyType()},
         {"count_total_diamonds", StoreConstants::totalDiamonds},
         {"count_total_coins", StoreConstants::totalCoins},
         {"source", "interim"},
         Common::StoryType()},
        {{"currency_type", "coins_diamonds"}});
  }
}

void ChapterEndEvents::LevelRewardVideoCountEvents(int count) {
  Place seen = Place::Ended();
  VymFireBaseHelper::LogFireBaseEvent("get_video_watched_count",
                                      {Common::Part(seen), {"level", seen.chapter}, {"count", count}});
}

void ChapterEndEvents::TriggerDisplayComingSoonEvents(const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent(
      "display_coming_up_chapter",
      {Common::Part(), {"level", Place::Topic().chapter - 1}, {"source", source}});
}

void ChapterEndEvents::DisplayNextOnLevelEndEvent() {
  VymFireBaseHelper::LogFireBaseEvent(
      "display_levelend_next",
      {Common::PlayedLast(),
       Common::LastLevel(),
       {"action", "shown"},
       {"button_name", "moves"},
       Common::StoryType(),
       {"count_moves_shown", DynamicConstants::MovesToUnlockChapter(G::currentStoryNumber)}});
}

void ChapterEndEvents::TriggerLevelContinueEvents(bool locked) {
  int cost = DynamicConstants::MovesToUnlockChapter(G::currentStoryNumber);
  VymFireBaseHelper::LogFireBaseEvent("tap_levelend_next",
                                      {Common::PlayedLast(),
                                       Common::LastLevel(),
                                       {"action", "tap"},
                                       {"count_moves_spent", StoreConstants::totalMoves > 0 ? cost : 0},
                                       {"status", locked ? "locked" : "unlocked"},
                                       Common::StoryType(),
                                       {"button_name", "next"}});
}

void ChapterEndEvents::CrossPromotionFirebaseEvents(int slot, const std::string& campaign,
                                                    const std::string& action) {
  bool isHere = G::ActiveSceneName() == "ChapterEndScreen";
  VymFireBaseHelper::LogFireBaseEvent(
      action == "tap" ? "tap_promotions" : "display_promotions",
      {{"content_name", fmt::format("{} {}", G::getStoryName(), G::currentPlayingStoryPart)},
       Common::LastLevel(),
       {"campaign_type", isHere ? "zovi" : "moregames"},
       {"action", action},
       {"source", isHere ? "level_end" : "home"},
       {"campaign", campaign},
       {"slot", slot}});
}

void ChapterEndEvents::TriggerStoryCompleteEvents() {
  VymFireBaseHelper::LogFireBaseEvent("get_story_completed",
                                      {Common::StoryType(), {"content_name", G::getStoryName()}});
}

void ChapterEndEvents::TriggerInstagramPopupEvents(const std::string& action, const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("display_insta_popup",
                                      {{"content_name", G::getStoryName()},
                                       Common::LastLevel(),
                                       {"source", source},
                                       {"session", In(Store::Device).GetInt("PNSPrimerCount", 0)},
                                       {"action", action}});
}

}  // namespace vym
