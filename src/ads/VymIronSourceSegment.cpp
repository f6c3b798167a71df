#include "ads/VymIronSourceSegment.h"

#include <fmt/format.h>

#include <algorithm>

#include "accounts/AccountProgress.h"
#include "engine/app/Screen.h"
#include "services/Device.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"

namespace vym {

std::map<std::string, std::string> VymIronSourceSegment::InitSegment() {
  return {{"level", std::to_string(GetLevelPlayed())},
          {"screendensity", fmt::format("{}", engine::Screen::DotsPerInch())},
          {"maxram", std::to_string(GetSystemMemoryForSegment(services::Device::Memory()))}};
}

int VymIronSourceSegment::GetSystemMemoryForSegment(int memory) {
  for (int size : {1000, 1500, 2000, 3000, 4000, 6000, 8000}) {
    if (memory <= size) return size;
  }
  return 16000;
}

int VymIronSourceSegment::GetLevelPlayed() {
  return AccountProgress::GetStoriesStarted(GameData::progressionData->gameSaveData);
}

}  // namespace vym
