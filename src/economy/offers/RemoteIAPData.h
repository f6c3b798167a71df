#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

// What the server says of an entry of the store's catalogue.
struct RemoteIAPData {
  std::string ID;
  int coins = 0, moves = 0, diamonds = 0;
  float discount = 0;
  std::string discountForDisplay;
  RECORD(ID, coins, moves, diamonds, discount, discountForDisplay)
};
struct RemoteIAPDataList {
  std::vector<RemoteIAPData> iapData;
  RECORD(iapData)
};

}  // namespace vym
