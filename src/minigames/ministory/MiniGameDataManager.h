#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

// A choice of a mini story: one of its answers is the right one.
struct ChoicePointData {
  struct OptionData {
    int optionID = 0;
    std::string optionText, localizationKey;
    RECORD(optionID, optionText, localizationKey)
    std::string Text() const;
  };

  std::string choicePointTitle, localizationKey;
  std::vector<OptionData> options;
  int correctOptionID = 0;
  RECORD(choicePointTitle, localizationKey, options, correctOptionID)

  std::string Title() const;
  std::string TextOf(int optionID) const;  // "---" for one that it does not have
};

// What its scorecard knows of a mini story: "MiniStoryData/MiniStory138".
struct MiniStoryData {
  int storyID = 0;
  std::string iapItem;  // sells the right answers
  std::vector<ChoicePointData> choicePoints;
  RECORD(storyID, iapItem, choicePoints)
};

// Keeps every way that the player has taken through a mini story.
class MiniGameDataManager {
 public:
  // The answers that were given, one for each choice.
  using Attempt = std::vector<int>;

  // None when the story has no scorecard.
  static const MiniStoryData* LoadStoryDataByID(int storyID);
  static void SavePlayerAttempt(int storyID, const Attempt& completedAttempt);
  static bool HasAttempts(int storyID);
  static std::vector<Attempt> LoadAllAttempts(int storyID);  // the oldest first
  // Whether its last reading led nowhere. No other story can be lost.
  static bool IsLost(int storyID);
  // The answers of its last reading, as the story has put them together; empty before.
  static std::string AnswersGiven(int storyID);
  static bool IsRight(const MiniStoryData& story, const Attempt& attempt);
};

}  // namespace vym
