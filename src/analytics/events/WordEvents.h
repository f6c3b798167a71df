#pragma once

#include <string>
#include <vector>

#include "analytics/VymFireBaseHelper.h"

namespace vym {

// Word connect. Which level it is stands in each event; some say more about how it was played.
class WordEvents {
 public:
  using More = std::vector<EventParms>;
  static void HowToPlayScreen(const std::string& source, const std::string& action, int level,
                              const std::string& button = "");
  // All categories, and the levels of one.
  static void LogCategoryEvents(bool levels, const std::string& action, int level,
                                const std::string& category, const std::string& button);
  static void LogAbandonLevelPopup(const std::string& action, int level, const std::string& button);
  static void LogDisplayMiniGameAbandon(int level, const std::string& button);
  static void LogDisplayMiniGameGamePlay(const std::string& action, const std::string& status, int level,
                                         const std::string& button, const More& more = {});
  static void TapScreenButton(const std::string& button, int level, const More& more = {});
  static void DisplayWordToast(const std::string& action, int level, const std::string& type,
                               const std::string& button = "");
  static void LevelInterimScreen(const std::string& button, int level, const std::string& action,
                                 const More& more);
  static void DisplayCommonPopup(const std::string& condition, const std::string& action,
                                 const std::string& button, int level, const std::string& category = "");
  // A video: asked for, and then what it brought.
  static void WatchWordVideo(int level, const std::string& placement, int coins);
};

}  // namespace vym
