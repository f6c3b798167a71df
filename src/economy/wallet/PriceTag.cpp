#include "economy/wallet/PriceTag.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/MathUtil.h"
#include "ui/ToggleImage.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void PriceTag::Describe(Description<PriceTag, Component>&) {}
REGISTER(PriceTag);

// The states of the sign, as Widgets/Price.xml has them.
static constexpr const char* signs[] = {"Coin", "Diamond", "Move"};
static int SignOf(Reward::Type currency) {
  return currency == Reward::Type::DIAMOND ? 1 : currency == Reward::Type::MOVE ? 2 : 0;
}

void PriceTag::Show(const Price& price) {
  int sign = SignOf(price.currency);
  if (auto* picture = node->GetBelow<ToggleImage>(Hidden::Too)) picture->ToggleImageTo(sign);
  node->GetBelow<Label>(Hidden::Too)->SetText(MathUtil::FormatNumber(price.amount));
}

Sprite PriceTag::Sign(Reward::Type currency) {
  return Sprite::FromPath(std::string("UI/Icons/") + signs[SignOf(currency)]);
}

std::string PriceTag::InText(const std::string& key, const Price& price) {
  return LocalizeConstants::Filled(
      key, fmt::format("<sprite name=\"{}\"> <color=#c8385a>{}</color>", signs[SignOf(price.currency)],
                       MathUtil::FormatNumber(price.amount)));
}

}  // namespace vym
