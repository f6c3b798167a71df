#pragma once

#include <string>
#include <vector>

#include "economy/offers/PopupUpsellData.h"
#include "engine/files/Resources.h"
#include "engine/picture/Geometry.h"

namespace vym {

// A page of the special offers.
struct SpecialIAPOfferData {
  std::string IapID;                           // of the catalogue
  std::string OfferId;                         // for events
  PopupUpsellData::UPSELL_TYPES upsellType{};  // its place in the rotation
  std::string title;                           // a key; empty: the product's own
  engine::Color top, low;                      // of its ground
  RECORD(IapID, OfferId, upsellType, title, top, low)
};

struct SpecialOfferDataSO {
  std::vector<SpecialIAPOfferData> data;
  RECORD(data)

  static const SpecialOfferDataSO& Shipped() {
    return engine::Resources::Shipped<SpecialOfferDataSO>("ScriptableObjects/SpecialOfferData");
  }
};

}  // namespace vym
