#pragma once

#include <vector>

#include "state/Price.h"

namespace vym {

struct DressCost {
  Reward::Type type = Reward::Type::COIN;
  int cost = 0;
  RECORD(type, cost)

  Price ToPrice() const { return {cost, type}; }
};

struct ListWrapper {
  std::vector<DressCost> list;
  RECORD(list)
};

// What outfits, hairstyles or paid choices cost; each list is for one kind of tray.
struct DressupCostData {
  int version = 0;
  std::vector<ListWrapper> costData;
  RECORD(version, costData)
};

}  // namespace vym
