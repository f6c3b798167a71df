#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

struct BackgroundData {
  std::vector<std::string> BackgroundNames;
  RECORD(BackgroundNames)
};
struct OutfitData {
  std::vector<std::string> OutfitNames;
  RECORD(OutfitNames)
};
struct PropData {
  std::vector<std::string> propNames;
  RECORD(propNames)
};
struct SoundData {
  std::vector<std::string> MusicNames;
  RECORD(MusicNames)
};

// What each chapter of a story needs from its downloaded bundles; the first entry is chapter 1.
struct BackgroundDataObject {
  std::vector<BackgroundData> BgsRequiredInLevel;
  std::vector<OutfitData> OutfitsRequiredInLevel;
  std::vector<PropData> PropsRequiredInLevel, PropsObjectData;
  std::vector<SoundData> MusicRequiredInLevel, SFXRequiredInLevel, inlineSFXRequiredInLevel;
  RECORD(BgsRequiredInLevel, OutfitsRequiredInLevel, PropsRequiredInLevel, PropsObjectData,
         MusicRequiredInLevel, SFXRequiredInLevel, inlineSFXRequiredInLevel)
};

}  // namespace vym
