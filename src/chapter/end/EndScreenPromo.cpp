#include "chapter/end/EndScreenPromo.h"

#include "analytics/events/ChapterEndEvents.h"
#include "browse/home/PromoImageHead.h"
#include "economy/offers/IapPromo.h"
#include "economy/store/SpecialOfferUIData.h"
#include "economy/store/StoreConfig.h"
#include "engine/files/Resources.h"
#include "engine/template/Describe.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Node.h"
#include "remote/values/DynamicConstants.h"

using namespace engine;

namespace vym {

void EndScreenPromo::Describe(Description<EndScreenPromo, Component>& it) {
  it.Fields(FIELD(iapPromo), FIELD(alsoPlayPromo)).Operations(OPERATION(OnTapAlsoPlay));
}
REGISTER(EndScreenPromo);

void EndScreenPromo::FetchData() {
  auto slots = DynamicConstants::endscreenUpSellArray();
  bool isOffer = false, isGame = false;
  for (size_t tried = 0; tried < slots.size() && !isOffer && !isGame; ++tried) {
    size_t slot = currentSelection % slots.size();
    currentSelection = slot + 1;
    isOffer = slots[slot].upsellType == "iap" && SetupIAP(slots[slot]);
    isGame = slots[slot].upsellType == "alsoplay" && SetupAlsoPlay(slots[slot]);
  }
  iapPromo->node->SetActive(isOffer);
  alsoPlayPromo->node->SetActive(isGame);
}

bool EndScreenPromo::SetupIAP(const EndScreenUpsell& slot) const {
  if (slot.upsellName == "get_ridof_ads") return iapPromo->SetupIAP(slot.IAPID);
  // A special offer has a card only where the store has one for it, too.
  const auto& layouts = Resources::Shipped<SpecialOfferUIDataSO>("ScriptableObjects/SpecialOfferUIData");
  const StoreConfig* store = DynamicConstants::StoreOrder();
  const SpecialOffersConfig* offer = store ? store->GetSpecialOffers(slot.upsellName) : nullptr;
  return offer && layouts.GetUIData(slot.upsellName) && iapPromo->SetupIAP(offer->IAPID);
}

bool EndScreenPromo::SetupAlsoPlay(const EndScreenUpsell& slot) {
  int named = Numbers::ParseInt(slot.upsellName).value_or(-1);
  if (named < 0 || named >= int(FetchAlsoPlay::slots->size())) return false;
  game = size_t(named);
  alsoPlayPromo->Show(game);
  ChapterEndEvents::CrossPromotionFirebaseEvents(named, alsoPlayPromo->Game().campaign, "shown");
  return true;
}

void EndScreenPromo::OnTapAlsoPlay() {
  if (!alsoPlayPromo->OpenURL("chapterend")) return;
  ChapterEndEvents::CrossPromotionFirebaseEvents(int(game), alsoPlayPromo->Game().campaign, "tap");
}

}  // namespace vym
