#pragma once

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "state/Price.h"

namespace vym {

// Shows what something costs: the sign of its currency and the amount, which stand below it.
class PriceTag : public engine::Component {
 public:
  static void Describe(engine::Description<PriceTag, engine::Component>& it);
  void Show(const Price& price);

  static engine::Sprite Sign(Reward::Type currency);
  // A text like "You need {0} more" with sign and amount in their place. The label's sprites are "UI/Icons".
  static std::string InText(const std::string& key, const Price& price);
};

}  // namespace vym
