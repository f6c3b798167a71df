#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

struct StoryConfigInfoData {
  int id = 0, v = 0;
  std::string digest;  // of its bundle; no other is accepted then
  RECORD(id, v, digest)
};

// Which version of each story's record can be downloaded.
struct StoryConfigInfo {
  int version = 0;
  std::vector<StoryConfigInfoData> storyConfigInfo;
  RECORD(version, storyConfigInfo)
};

}  // namespace vym
