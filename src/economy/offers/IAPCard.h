#pragma once

#include "economy/offers/IAPItem.h"
#include "economy/store/StoreConfig.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// Shows a product of the catalogue: what it is and holds, what it costs and did cost. A card has only the
// parts that it has room for; what a product lacks is hidden.
class IAPCard : public engine::Component {
 public:
  static void Describe(engine::Description<IAPCard, engine::Component>& it);
  using OfferType = GeneralOffersConfig::OfferTypeEnum;

  // False when the catalogue has no such product. The kind of offer decides what its seal says: "50%", "2x".
  bool Show(const std::string& iapID, OfferType offer = OfferType::None);
  static OfferType OwnOffer(const IAPItem& item) {
    return item.discount > 0 ? OfferType::Discount : OfferType::Bonus;
  }
  // Where it was tapped, and as which offer, for events.
  void Tap(const std::string& source, const std::string& sourceType = "",
           const std::string& offerName = "") const;
  const IAPItem* Product() const { return IAP_Details; }

 protected:
  void SetTitle(const std::string& key);

  const IAPItem* IAP_Details = nullptr;

 private:
  OfferType offer = OfferType::None;
  engine::Ref<engine::Label> titleText, tagText;  // the same text; a tag goes with its ribbon
  engine::Ref<engine::Image> picture;
  engine::Ref<engine::Label> rewardText;                           // of a single currency
  engine::Ref<engine::Label> coinText, diamondText, moveText;      // each goes with its parent
  engine::Ref<engine::Label> priceText, oldPriceText, OfferValue;  // the last on a seal
  engine::Ref<engine::Node> NoADSTag;
};

}  // namespace vym
