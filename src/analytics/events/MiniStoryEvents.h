#pragma once

#include <string>

namespace vym {

// A mini story's scorecard, and the small notices of a chapter.
class MiniStoryEvents {
 public:
  static void MiniStoryScorecard(const std::string& action, const std::string& button, bool hasChoices,
                                 int totalAttempt, const std::string& endReason, const std::string& status);
  static void TriggerDisplayToastEvents(const std::string& popup, const std::string& action,
                                        const std::string& button = "", const std::string& source = "");
};

}  // namespace vym
