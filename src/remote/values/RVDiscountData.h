#pragma once

#include <algorithm>
#include <vector>

#include "engine/template/FieldText.h"
#include "remote/values/Reward.h"

namespace vym {

// How watching videos lowers a price, step by step.
struct PriceData {
  Reward::Type rewardType = Reward::Type::COIN;
  int discount = 0;  // the percentage that the offer names
  engine::Color tagColor, bgcolor_1, bgcolor_2;
  std::vector<int> discountedAmounts;  // the price after 0, 1, 2 ... videos
  RECORD(rewardType, discount, tagColor, bgcolor_1, bgcolor_2, discountedAmounts)

  int GetPrice(int progress) const {
    if (discountedAmounts.empty()) return 0;
    return discountedAmounts[size_t(std::clamp(progress, 0, int(discountedAmounts.size()) - 1))];
  }
  int GetTotalPrgress() const { return int(discountedAmounts.size()) - 1; }
};

struct RVDiscountData {
  std::vector<PriceData> priceData;
  RECORD(priceData)

  bool HasDiscountRVEnabled(int story) const { return true; }
  // None for a price that no video lowers.
  const PriceData* GetPriceData(int price) const {
    auto found = std::ranges::find_if(priceData, [price](const PriceData& ladder) {
      return !ladder.discountedAmounts.empty() && ladder.discountedAmounts[0] == price;
    });
    return found == priceData.end() ? nullptr : &*found;
  }
};

}  // namespace vym
