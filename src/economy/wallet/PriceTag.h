#pragma once

#include "economy/wallet/Price.h"
#include "engine/tree/Component.h"

namespace vym {

// Shows what something costs: the sign of its currency and the amount, which stand below it.
class PriceTag : public engine::Component {
 public:
  static void Describe(engine::Description<PriceTag, engine::Component>& it);
  void Show(const Price& price);

  // "You need {0} more" with sign and amount in their place, for a label whose sprites are "UI/Icons". The
  // text is as it is read.
  static std::string InText(const std::string& text, const Price& price);
};

}  // namespace vym
