#pragma once

#include <algorithm>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

// A gift behind one option of a chapter's menu.
struct SurpriseData {
  int unlockOption = 0, chapter = 0, ID = 0;
  int coinsAmount = 0, coinBonusAmount = 0, diamondsAmount = 0, diamondsBonusAmount = 0;
  RECORD(unlockOption, chapter, ID, coinsAmount, coinBonusAmount, diamondsAmount, diamondsBonusAmount)
};

struct SurpriseGiftData {
  std::vector<SurpriseData> surpriseData;
  RECORD(surpriseData)

  // None for a chapter without a gift.
  const SurpriseData* GetSurpriseData(int chapter) const {
    auto found = std::ranges::find(surpriseData, chapter, &SurpriseData::chapter);
    return found == surpriseData.end() ? nullptr : &*found;
  }
};

}  // namespace vym
