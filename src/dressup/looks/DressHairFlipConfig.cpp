#include "dressup/looks/DressHairFlipConfig.h"

#include <algorithm>

#include "engine/files/Resources.h"
#include "state/GameConstants.h"

namespace vym {

DressHairFlipConfig::DressHairFlipData DressHairFlipConfig::Current() {
  if (instance->Config.empty())
    instance = engine::Resources::Shipped<DressHairFlipConfig>("ScriptableObjects/DressHairFlipConfig");
  int story = GameConstants::currentStoryNumber;
  auto found = std::ranges::find(instance->Config, story, &DressHairFlipData::storyID);
  return found == instance->Config.end() ? DressHairFlipData() : *found;
}

}  // namespace vym
