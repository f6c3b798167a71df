#include "analytics/events/ObjectGameEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using E = EventContext;
using G = GameConstants;
using Search = ObjectGameEvents::Search;

static EventParms SearchSource() { return {"source", E::Screens().rewardsHub}; }
static EventParms SearchStoryType() {
  std::string type = E::GetCurrentStoryType();
  return {"story_type", type, type == "microdrama"};
}
static EventParms Used(const Search& search) { return {"hint_used", search.hints > 0 ? "yes" : "no"}; }
static bool IsDifferences(const Search& search) { return search.minigame == "spotthedifference"; }

void ObjectGameEvents::Minigame_gameplay_Screen(const std::string& action, const Search& search) {
  VymFireBaseHelper::LogFireBaseEvent(
      "minigame_gameplay_screen", {Common::PlayedLast(),
                                   Common::CombinedLevel(),
                                   {"action", action},
                                   {IsDifferences(search) ? "spot_diff_count" : "diff_count", search.taps},
                                   {"minigame_level", search.level + 1},
                                   {"total_differences", IsDifferences(search) ? 10 : 1},
                                   {"differences_found", search.found},
                                   {"lives_left", search.lives},
                                   {"correct_differences", search.found},
                                   {"wrong_differences", 3 - search.lives},
                                   Used(search),
                                   {"hint_number", search.hints},
                                   {"lives_restored", search.livesRestored ? "yes" : "no"},
                                   Common::ScreenIdOfScene(),
                                   {"minigame", search.minigame},
                                   {"status", search.status},
                                   SearchSource()});
}

void ObjectGameEvents::TriggerTapScreenEventsMiniGame(const std::string& buttonName, const Search& search) {
  VymFireBaseHelper::LogFireBaseEvent("tap_screen_button", {SearchSource(),
                                                            Common::PlayedLast(),
                                                            Common::CombinedLevel(),
                                                            Common::StoryType(),
                                                            {"hint_number", search.hints},
                                                            {"minigame_level", search.level + 1},
                                                            {"minigame", search.minigame},
                                                            Common::ScreenId(),
                                                            {"button_name", buttonName}});
}

void ObjectGameEvents::Minigame_complete_Screen(const std::string& action, const std::string& button_name,
                                                bool isWon, const Search& search, int coins, int diamonds) {
  const char* currency = coins > 0 && diamonds > 0 ? "coins_diamonds" : coins > 0 ? "coins" : "diamonds";
  VymFireBaseHelper::LogFireBaseEvent(isWon ? "level_cleared_screen" : "level_failed_screen",
                                      {Common::PlayedLast(),
                                       Common::CombinedLevel(),
                                       {"action", action},
                                       {"status", isWon ? "win" : "lose"},
                                       {"button_name", button_name, Optional},
                                       {"total_differences", search.minigame == "oddmanout" ? 1 : 10},
                                       {"differences_found", search.found},
                                       {"lives_left", search.lives},
                                       {"correct_differences", search.found},
                                       {"wrong_differences", 3 - search.lives},
                                       Used(search),
                                       {"hint_number", search.hints},
                                       {"minigame_level", search.level + 1},
                                       {"currency_type", currency, coins > 0 || diamonds > 0},
                                       {"count_coins", coins, Optional},
                                       {"count_diamonds", diamonds, Optional},
                                       Common::ScreenIdOfScene(),
                                       {"minigame", search.minigame},
                                       SearchSource()});
}

void ObjectGameEvents::TriggerHTPEvents(const std::string& action, const std::string& button_name,
                                        const std::string& source, const std::string& minigame, int level) {
  VymFireBaseHelper::LogFireBaseEvent("how_to_play_screen", {Common::PlayedLast(),
                                                             Common::CombinedLevel(),
                                                             {"action", action},
                                                             {"source", source},
                                                             {"minigame_level", level + 1},
                                                             {"button_name", button_name, Optional},
                                                             SearchStoryType(),
                                                             {"minigame", minigame}});
}

void ObjectGameEvents::Minigame_Abondon_ExitPopup(const std::string& action, const std::string& button_name,
                                                  const std::string& minigame, int level) {
  VymFireBaseHelper::LogFireBaseEvent("display_abandon_level_popup", {Common::PlayedLast(),
                                                                      Common::CombinedLevel(),
                                                                      {"action", action},
                                                                      {"minigame", minigame},
                                                                      {"minigame_level", level + 1},
                                                                      Common::ScreenIdOfScene(),
                                                                      {"button_name", button_name, Optional},
                                                                      SearchSource()});
}

void ObjectGameEvents::Minigame_abondon(const std::string& button_name, const std::string& minigame,
                                        int level) {
  VymFireBaseHelper::LogFireBaseEvent("display_minigame_abandon", {Common::PlayedLast(),
                                                                   Common::CombinedLevel(),
                                                                   {"action", "tap"},
                                                                   {"status", "abandon"},
                                                                   {"minigame", minigame},
                                                                   {"minigame_level", level + 1},
                                                                   Common::ScreenIdOfScene(),
                                                                   {"button_name", button_name},
                                                                   SearchSource()});
}

void ObjectGameEvents::DownloadMinigameLevel(const std::string& bundleID, const std::string& action,
                                             const std::string& buttonName, const std::string& status,
                                             float seconds) {
  OpenScreens open = E::Screens();
  VymFireBaseHelper::LogFireBaseEvent("download_minigame",
                                      {{"minigame", open.minigame, Optional},
                                       {"minigame_level", open.minigameLevel, open.minigameLevel >= 0},
                                       {"bundle_id", bundleID, Optional},
                                       {"action", action, Optional},
                                       {"button_name", buttonName, Optional},
                                       {"status", status, Optional},
                                       {"time", seconds, Optional},
                                       {"source", open.rewardsHub}});
}

void ObjectGameEvents::DisplayToastPopup(const std::string& action, const std::string& popupType,
                                         const std::string& buttonName) {
  OpenScreens open = E::Screens();
  VymFireBaseHelper::LogFireBaseEvent("display_toast_popup",
                                      {Common::PlayedLast(),
                                       {"level", E::GetLevelNumber()},
                                       {"action", action},
                                       {"minigame", open.minigame, Optional},
                                       {"minigame_level", open.minigameLevel, open.minigameLevel >= 0},
                                       {"button_name", buttonName, Optional},
                                       {"source", open.rewardsHub},
                                       SearchStoryType(),
                                       {"popup_type", popupType}});
}

}  // namespace vym
