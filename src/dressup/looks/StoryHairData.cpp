#include "dressup/looks/StoryHairData.h"

#include <fmt/format.h>

#include "engine/files/Resources.h"

namespace vym {

const LevelHairData* StoryHairData::GetLevelHairData(int level, int pID) const {
  if (level < 0 || size_t(level) >= levelHairDataList.size()) return nullptr;
  const auto& tracks = levelHairDataList[size_t(level)].levelHairData;
  return pID >= 0 && size_t(pID) < tracks.size() ? &tracks[size_t(pID)] : nullptr;
}

StoryHairDataSO StoryHairDataSO::Of(int story) {
  auto data = engine::Resources::Data<StoryHairDataSO>(fmt::format("Stories/Story{}/Hair", story));
  return data.value_or(StoryHairDataSO());
}

}  // namespace vym
