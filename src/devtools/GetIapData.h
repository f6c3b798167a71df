#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "economy/offers/IAPItem.h"

namespace vym {

// The store's catalogue for those who set its prices; tools/catalogue runs it.
struct GetIapData {
  std::vector<IAPItem> catalogue;

  // What the server announces as "iap_data", all but chapter packs.
  std::string GenerateIAPJSON() const;
  // Their ids in the store, one a line.
  std::string GetIAPIDList() const;
  // Rows of a story's number, price, shown discount and discount: "155,1.99,50,50". Stops with an error at
  // the first that can't be read or whose story has no pack; those before it count.
  void ApplyIAPData(std::string_view rows);
};

}  // namespace vym
