#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

// How large a special offer's card is in the store.
struct SpecialOfferUIData {
  enum class UI_Type { Small, Large };
  std::string OfferId;
  UI_Type uiType{};
  RECORD(OfferId, uiType)
};

struct SpecialOfferUIDataSO {
  std::vector<SpecialOfferUIData> offerUIData;
  RECORD(offerUIData)

  // None: the store has no card for it.
  const SpecialOfferUIData* GetUIData(const std::string& id) const {
    auto found = std::ranges::find(offerUIData, id, &SpecialOfferUIData::OfferId);
    return found == offerUIData.end() ? nullptr : &*found;
  }
};

}  // namespace vym
