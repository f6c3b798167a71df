#include "economy/wallet/PriceTag.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/ToggleImage.h"

using namespace engine;

namespace vym {

void PriceTag::Describe(Description<PriceTag, Component>&) {}
REGISTER(PriceTag);

void PriceTag::Show(const Price& price) {
  // The states of the sign, as Widgets/Price.xml has them.
  int sign = price.currency == Reward::Type::DIAMOND ? 1 : price.currency == Reward::Type::MOVE ? 2 : 0;
  if (auto* picture = node->GetBelow<ToggleImage>(Hidden::Too)) picture->ToggleImageTo(sign);
  node->GetBelow<Label>(Hidden::Too)->SetText(std::to_string(price.amount));
}

}  // namespace vym
