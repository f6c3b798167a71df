#include "chapter/end/EndScreenPromo.h"

#include "economy/offers/IapPromo.h"
#include "economy/store/SpecialOfferUIData.h"
#include "economy/store/StoreConfig.h"
#include "engine/files/Resources.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "remote/values/DynamicConstants.h"

using namespace engine;

namespace vym {

void EndScreenPromo::Describe(Description<EndScreenPromo, Component>& it) { it.Fields(FIELD(iapPromo)); }
REGISTER(EndScreenPromo);

void EndScreenPromo::FetchData() {
  auto slots = DynamicConstants::endscreenUpSellArray();
  bool isShown = false;
  for (size_t tried = 0; tried < slots.size() && !isShown; ++tried) {
    size_t slot = currentSelection % slots.size();
    currentSelection = slot + 1;
    isShown = Show(slots[slot]);
  }
  iapPromo->node->SetActive(isShown);
}

// "alsoplay" waits for other games of ours.
bool EndScreenPromo::Show(const EndScreenUpsell& slot) const {
  if (slot.upsellType != "iap") return false;
  if (slot.upsellName == "get_ridof_ads") return iapPromo->SetupIAP(slot.IAPID);
  // A special offer has a card only where the store has one for it, too.
  auto layouts = Resources::Data<SpecialOfferUIDataSO>("ScriptableObjects/SpecialOfferUIData");
  const StoreConfig* store = DynamicConstants::StoreOrder();
  const SpecialOffersConfig* offer = store ? store->GetSpecialOffers(slot.upsellName) : nullptr;
  return offer && layouts && layouts->GetUIData(slot.upsellName) && iapPromo->SetupIAP(offer->IAPID);
}

}  // namespace vym
