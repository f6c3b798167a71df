#include "economy/store/SubScriptionStoreUI.h"

#include "economy/offers/UnlockOffers.h"
#include "economy/store/StoreScript.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void SubScriptionStoreUI::Describe(Description<SubScriptionStoreUI, IAPCard>& it) {
  it.Fields(FIELD(iapID), FIELD(upsell)).Operations(OPERATION(OnTap));
}
REGISTER(SubScriptionStoreUI);

void SubScriptionStoreUI::Created() { Show(iapID); }

void SubScriptionStoreUI::OnTap() {
  if (!IAP_Details || upsell.empty()) return;
  StoreScript::Local_Iap_Source = source;
  UnlockOffers::ShowOffer(upsell, {.source = source});
}

}  // namespace vym
