#include "ui/MathUtil.h"

#include "engine/text/Numbers.h"

using namespace engine;

namespace vym {

std::string MathUtil::GetPreDiscountPrice(float discountPercent, float postDiscountPrice) {
  if (discountPercent >= 100) return " 0";
  double price = double(postDiscountPrice) * 100 / (100 - double(discountPercent));
  return Numbers::ToText(float(Numbers::Round(price, 2)));
}

std::string MathUtil::FormatCompactNumber(int num) {
  if (num < 10000) return std::to_string(num);
  return num < 1000000 ? fmt::format("{}K", num / 1000) : fmt::format("{}M", num / 1000000);
}

}  // namespace vym
