#pragma once

#include "economy/offers/IAPCard.h"
#include "economy/offers/SpecialIAPOfferData.h"

namespace vym {

// One of the special offers, with its price.
class SpecialOfferPopupUI : public IAPCard {
 public:
  static void Describe(engine::Description<SpecialOfferPopupUI, IAPCard>& it);

  void Setup(const SpecialIAPOfferData& offerData);
  const std::string& GetOfferIDName() const { return offerID; }
  void OnTap();
  void Close();  // all of them

 private:
  std::string offerID;
  engine::Ref<engine::Image> Background;
  std::vector<engine::Ref<engine::Node>> SymbolsAndSpaces;  // between what it holds
};

}  // namespace vym
