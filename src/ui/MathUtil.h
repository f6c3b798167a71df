#pragma once

#include <cstdint>
#include <string>

#include "engine/app/Random.h"

namespace vym {

// Prices and counts as the player reads them.
class MathUtil {
 public:
  // By the language of the game, always in the digits 0 to 9: 2,500 and 1.99 are 2.500 and 1,99 in German.
  static std::string FormatNumber(int64_t number);
  static std::string FormatPrice(double price);
  static std::string FormatPercent(int percent);  // 25%, in German 25 %

  // What something cost before it was reduced by so many percent.
  static std::string GetPreDiscountPrice(float discountPercent, float postDiscountPrice);
  // 9,999, 10K, 999K, 1M.
  static std::string FormatCompactNumber(int num);

  // In another order; the list itself stays as it is.
  template <class List>
  static List ShuffleList(List list) {
    engine::Random::Shuffle(list);
    return list;
  }
};

}  // namespace vym
