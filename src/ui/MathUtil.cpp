#include "ui/MathUtil.h"

#include <array>

#include "engine/app/Contains.h"
#include "engine/text/Numbers.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Languages that write 2.500,99 or 2 500,99; all others write like English.
static constexpr std::array withPoints{"Dutch",    "German",  "Indonesian", "Italian",   "Portuguese",
                                       "Romanian", "Spanish", "Turkish",    "Vietnamese"};
static constexpr std::array withBlanks{"Finnish", "French",  "Kazak",   "Norwegian",
                                       "Polish",  "Russian", "Swedish", "Ukrainian"};

static constexpr std::array withBlankPercent{"Finnish",   "French",  "German",
                                             "Norwegian", "Spanish", "Swedish"};

static std::string AsRead(const std::string& number) {
  std::string language = GameConstants::currentLanguage, read;
  bool points = Contains(withPoints, language), blanks = Contains(withBlanks, language);
  if (!points && !blanks) return number;
  for (char sign : number) {
    if (sign == ',') {
      read += points ? "." : "\u00a0";
    } else {
      read += sign == '.' ? ',' : sign;
    }
  }
  return read;
}

std::string MathUtil::FormatNumber(int64_t number) { return AsRead(Numbers::ToText(double(number), "n0")); }
std::string MathUtil::FormatPrice(double price) { return AsRead(Numbers::ToText(price, "F2")); }

std::string MathUtil::FormatPercent(int percent) {
  std::string language = GameConstants::currentLanguage;
  if (language == "Turkish") return fmt::format("%{}", percent);
  return fmt::format("{}{}%", percent, Contains(withBlankPercent, language) ? "\u00a0" : "");
}

std::string MathUtil::GetPreDiscountPrice(float discountPercent, float postDiscountPrice) {
  if (discountPercent >= 100) return " 0";
  double price = double(postDiscountPrice) * 100 / (100 - double(discountPercent));
  return AsRead(Numbers::ToText(float(Numbers::Round(price, 2))));
}

std::string MathUtil::FormatCompactNumber(int num) {
  if (num < 10000) return FormatNumber(num);
  return num < 1000000 ? fmt::format("{}K", num / 1000) : fmt::format("{}M", num / 1000000);
}

}  // namespace vym
