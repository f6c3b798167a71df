#pragma once

#include "economy/offers/IAPCard.h"

namespace vym {

// A product that is recommended after a chapter.
class IapPromo : public IAPCard {
 public:
  static void Describe(engine::Description<IapPromo, IAPCard>& it);

  // False when the catalogue has no such product.
  bool SetupIAP(const std::string& iapname);
  void BuyCoins();

 private:
  engine::Ref<engine::Image> color;  // of its ground
};

}  // namespace vym
