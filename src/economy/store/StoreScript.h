#pragma once

#include <string>

#include "engine/app/PerLaunch.h"

namespace vym {

// The store.
class StoreScript {
 public:
  // Which offer a purchase came from, for analytics.
  static inline engine::PerLaunch<std::string> Local_Iap_Source;
  // The product that was tapped last with a seal on its card: "discount" of "50" percent, "bonus" of "2".
  struct StoreFirebaseParam {
    std::string id, offer_type, offer_amount;
  };
  static inline engine::PerLaunch<StoreFirebaseParam> StoreEventParam;
};

}  // namespace vym
