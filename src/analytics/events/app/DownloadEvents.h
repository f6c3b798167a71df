#pragma once

#include <string>

namespace vym {

// Content of stories on its way from the server. A bundle is told by its level.
class DownloadEvents {
 public:
  static void DownloadABFirebaseEvents(int story, int level);
  static void DownloadCompleteABFirebaseEvents(int story, int level, int seconds);
  // progress, in percent, only when the player has stopped it.
  static void DownloadCancelEvents(const std::string& scenario, int progress = -1);
  static void DownloadErrorEvent(const std::string& error, const std::string& url,
                                 const std::string& requestId);
  static void DownloadClosePopupEvent(const std::string& action, int progress);
  static void TriggerLowInternetEvents(int bundleID);
  // A story's own configuration: "start", "complete" after so many seconds, or "cancel" with a reason.
  static void TriggerStoryConfigDownloadEvents(const std::string& action, int ID, const std::string& version,
                                               const std::string& reason, double time);
  // The coins for the time that a story took to come.
  static void GetStoryCoinsEvent(int coins);
  // The game that shortened it: "mole", "crocodile" or "angel".
  static void PetAMoleFirebaseEvents(int coins, int tap, double seconds, const std::string& skin);
  // A game during the wait, by its number: "shown", or that it is over.
  static void MinigameEvents(int type, const std::string& action);
};

}  // namespace vym
