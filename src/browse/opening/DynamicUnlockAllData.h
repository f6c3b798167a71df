#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

// A story whose offer has a popup of its own, in a downloaded bundle.
struct DynamicUnlockAllStoryData {
  uint32_t version = 0;
  int storyID = 0;
  std::string buildType = "live";  // folder of the content server
  RECORD(version, storyID, buildType)

  std::string GetDownloadURL() const;
  bool IsDownloaded() const;
};

struct DynamicUnlockAllData {
  std::vector<DynamicUnlockAllStoryData> unlockAllDataList;
  RECORD(unlockAllDataList)
};

struct DynamicUnlockAllDataSO {
  DynamicUnlockAllData unlockAllData;
  RECORD(unlockAllData)
};

}  // namespace vym
