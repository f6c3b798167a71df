#pragma once

#include <string>

namespace vym {

// The games in which one looks for something: hidden objects, odd man out, spot the difference. Where the
// rewards hub was opened from goes with all of them.
class ObjectGameEvents {
 public:
  // How a level stands.
  struct Search {
    std::string minigame;  // "hiddenobjects", "oddmanout", "spotthedifference"
    int level = 0;         // from 0
    int taps = 0, found = 0, lives = 3, hints = 0;
    bool livesRestored = false;  // one was brought by a video
    // How the level was begun, then "in_progress".
    std::string status;
  };
  // "shown", and "tap" for finds, misses and the skip.
  static void Minigame_gameplay_Screen(const std::string& action, const Search& search);
  // Hint and skip.
  static void TriggerTapScreenEventsMiniGame(const std::string& buttonName, const Search& search);
  static void Minigame_complete_Screen(const std::string& action, const std::string& button_name, bool isWon,
                                       const Search& search, int coins, int diamonds = 0);

  // How to play: shown, or closed by a button.
  static void TriggerHTPEvents(const std::string& action, const std::string& button_name,
                               const std::string& source, const std::string& minigame, int level);
  static void Minigame_Abondon_ExitPopup(const std::string& action, const std::string& button_name,
                                         const std::string& minigame, int level);
  static void Minigame_abondon(const std::string& button_name, const std::string& minigame, int level);

  // A level on its way; seconds: since it was shown.
  static void DownloadMinigameLevel(const std::string& bundleID, const std::string& action,
                                    const std::string& buttonName, const std::string& status,
                                    float seconds = 0);
  static void DisplayToastPopup(const std::string& action, const std::string& popupType,
                                const std::string& buttonName);
};

}  // namespace vym
