#pragma once

#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/files/Record.h"

namespace vym {

// Stories whose pictures of outfits or hairstyles look the wrong way: their tiles mirror them.
struct DressHairFlipConfig {
  struct DressHairFlipData {
    int storyID = 0;
    bool FlipHair = false, FlipDress = false;
    RECORD(storyID, FlipHair, FlipDress)
  };
  std::vector<DressHairFlipData> Config;
  RECORD(Config)

  // For the current story; most mirror nothing.
  static DressHairFlipData Current();
  static inline engine::PerLaunch<DressHairFlipConfig> instance;  // read when it is first needed
};

}  // namespace vym
