#include "analytics/events/WordEvents.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/Common.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;
using E = EventContext;

// What all of them begin with.
static WordEvents::More WordEvent(int level, const std::string& action, const std::string& button = "") {
  return {Common::PlayedLast(),         Common::LastLevel(),          {"button_name", button, Optional},
          {"minigame", "word_connect"}, {"action", action, Optional}, {"minigame_level", level}};
}
static void SendWord(const std::string& name, WordEvents::More all, const WordEvents::More& more = {}) {
  all.insert(all.end(), more.begin(), more.end());
  all.emplace_back("source", E::Screens().rewardsHub);
  VymFireBaseHelper::LogFireBaseEvent(name, all);
}

void WordEvents::HowToPlayScreen(const std::string& source, const std::string& action, int level,
                                 const std::string& button) {
  auto all = WordEvent(level, action, button);
  all.emplace_back("source", source);
  VymFireBaseHelper::LogFireBaseEvent("how_to_play_screen", all);
}
void WordEvents::LogCategoryEvents(bool levels, const std::string& action, int level,
                                   const std::string& category, const std::string& button) {
  SendWord(levels ? "minigame_all_categories_levels" : "minigame_all_categories",
           WordEvent(level, action, button), {{"category_name", category, Optional}});
}
void WordEvents::LogAbandonLevelPopup(const std::string& action, int level, const std::string& button) {
  SendWord("display_abandon_level_popup", WordEvent(level, action, button));
}
void WordEvents::LogDisplayMiniGameAbandon(int level, const std::string& button) {
  SendWord("display_minigame_abandon", WordEvent(level, "tap", button), {{"status", "abandon"}});
}
void WordEvents::LogDisplayMiniGameGamePlay(const std::string& action, const std::string& status, int level,
                                            const std::string& button, const More& more) {
  More all = more;
  all.emplace_back("status", status);
  SendWord("minigame_gameplay_screen", WordEvent(level, action, button), all);
}
void WordEvents::TapScreenButton(const std::string& button, int level, const More& more) {
  SendWord("tap_screen_button", WordEvent(level, "", button), more);
}
void WordEvents::DisplayWordToast(const std::string& action, int level, const std::string& type,
                                  const std::string& button) {
  SendWord("display_toast_popup", WordEvent(level, action, button), {{"popup_type", type}});
}
void WordEvents::LevelInterimScreen(const std::string& button, int level, const std::string& action,
                                    const More& more) {
  SendWord("level_interim_screen", WordEvent(level, action, button), more);
}
void WordEvents::DisplayCommonPopup(const std::string& condition, const std::string& action,
                                    const std::string& button, int level, const std::string& category) {
  SendWord("display_common_popup", WordEvent(level, action, button),
           {{"category", category, Optional}, {"popup_condition", condition}});
}

void WordEvents::WatchWordVideo(int level, const std::string& placement, int coins) {
  for (const char* event : {"unlock_item", "unlock_item_attempt"}) {
    VymFireBaseHelper::LogFireBaseEvent(
        event, {Common::PlayedLast(),
                Common::LastLevel(),
                {"type", placement},
                {"minigame", "wordconnect"},
                {"action", VymAdHelper::isRVInterstitial() ? "rv_to_interstitials" : "video"},
                {"currency_type", "coins", coins > 0},
                {"count_coins", coins, Optional},
                {"minigame_level", level}});
  }
}

}  // namespace vym
