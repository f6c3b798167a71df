#pragma once

#include "economy/offers/IAPCard.h"

namespace vym {

// A pass, in the store or on another screen: leads to the popup that explains it.
class SubScriptionStoreUI : public IAPCard {
 public:
  static void Describe(engine::Description<SubScriptionStoreUI, IAPCard>& it);
  // Where it stands, for events.
  void SetInfo(const std::string& _source) { source = _source; }
  void OnTap();

 protected:
  void Created() override;

 private:
  std::string iapID;   // of the catalogue
  std::string upsell;  // the popup; none: a tap does nothing
  std::string source = "store";
};

}  // namespace vym
