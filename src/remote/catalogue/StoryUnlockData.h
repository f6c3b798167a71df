#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/text/DateTime.h"

namespace vym {

// Chapters, "4-5", that come out at a time in the device's own zone.
struct UnlockData {
  std::string timeStamp, Levels;
  RECORD(timeStamp, Levels)

  std::optional<engine::DateTime> UnlockDate() const { return engine::DateTime::ParseLocal(timeStamp); }
  bool isValid() const;
};

// When the chapters of a weekly story come out. What is out on a device stays out there.
struct StoryUnlockData {
  int storyID = 0;
  std::string defaultLevel;  // "1-3": open from the start
  int unlockDay = 0;         // 0 is Sunday
  std::vector<UnlockData> unlockData;
  RECORD(storyID, defaultLevel, unlockDay, unlockData)

  std::vector<int> GetUnlockedLevels() const;
  static std::vector<int> GetLevels(const std::string& range);
  // Releases what is due; only when the server has said what time it is.
  void UnlockLevels() const;
  bool UnlockedAll() const;
  std::string GetUpdateWeek() const;
  // Remembers how much was out when a chapter was last started.
  void SetNewContent() const;
  bool isValid() const;
};

struct StoryUnlockList {
  std::vector<StoryUnlockData> storyList;
  RECORD(storyList)
};

}  // namespace vym
