#pragma once

#include <algorithm>
#include <vector>

#include "engine/files/Record.h"
#include "state/Price.h"

namespace vym {

// The gift of a chapter: which paid choice it comes with, and what it looks like.
struct SurpriseData {
  int unlockOption = 0, chapter = 0, ID = 0;
  int coinsAmount = 0, coinBonusAmount = 0, diamondsAmount = 0, diamondsBonusAmount = 0;
  RECORD(unlockOption, chapter, ID, coinsAmount, coinBonusAmount, diamondsAmount, diamondsBonusAmount)

  std::vector<Price> Gift() const {
    return {{coinsAmount, Reward::Type::COIN}, {diamondsAmount, Reward::Type::DIAMOND}};
  }
  // In its place, for a video.
  std::vector<Price> Bonus() const {
    return {{coinBonusAmount, Reward::Type::COIN}, {diamondsBonusAmount, Reward::Type::DIAMOND}};
  }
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
