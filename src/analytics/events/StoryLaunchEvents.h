#pragma once

#include <string>

namespace vym {

// From the tap on a story to its open chapter.
class StoryLaunchEvents {
 public:
  // Two events: the story was chosen, and with it one of its parts. lock_status: "unlocked" or "locked".
  static void StoryContentCombinedFirebaseEvents(int storynumber, int storypart,
                                                 const std::string& lock_status, const std::string& source);
  static void SelectContentFirebaseEvents(int storynumber, int storypart, const std::string& lock_status,
                                          const std::string& source);
  static void StoryStartInfoEvents(const std::string& action, const std::string& source,
                                   const std::string& download_status, const std::string& button_name,
                                   int story);
  static void LoadStoryEvents(const std::string& action, const std::string& sceneID,
                              const std::string& screen);
  // The card over a loading chapter: "shown", and "complete" after so many seconds.
  static void TriggerLoadingScreenEvents(const std::string& action, double loadTime = 0);
  // Before a story's first chapter brings moves.
  static void AwardMovesFirebaseEvents(int story);
};

}  // namespace vym
