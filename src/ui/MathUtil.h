#pragma once

#include <string>

namespace vym {

// Prices and counts as the player reads them.
class MathUtil {
 public:
  // What something cost before it was reduced by so many percent.
  static std::string GetPreDiscountPrice(float discountPercent, float postDiscountPrice);
  // 9999, 10K, 999K, 1M.
  static std::string FormatCompactNumber(int num);
};

}  // namespace vym
