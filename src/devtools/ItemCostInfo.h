#pragma once

#include <map>
#include <string>

namespace engine {
class Node;
}

namespace vym {

// How much of a story costs what, for who balances prices.
class ItemCostInfo {
 public:
  enum class ItemType { Hair, Outfit, Dialogue };

  // Counts a story anew. The levels: one node a chapter, with its flowcharts.
  void GenerateData(const engine::Node& levels, int story);
  // "Dialogue,70,3" for each kind and price: three answers for 70 coins.
  std::string GetItemDataString() const;

 private:
  using Counts = std::map<std::pair<ItemType, int>, int>;  // by kind and price
  std::map<int, Counts> costData;
};

}  // namespace vym
