#include "economy/offers/IapPromo.h"

#include "analytics/events/StoreEvents.h"
#include "economy/offers/SpecialIAPOfferData.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void IapPromo::Describe(Description<IapPromo, IAPCard>& it) {
  it.Fields(FIELD(color)).Operations(OPERATION(BuyCoins));
}
REGISTER(IapPromo);

bool IapPromo::SetupIAP(const std::string& iapname) {
  if (!Show(iapname, OfferType::Discount)) return false;
  // A special offer has the ground of its page.
  for (const SpecialIAPOfferData& offer : SpecialOfferDataSO::Shipped().data) {
    if (offer.IapID != iapname) continue;
    color->SetColor(offer.top);
    color->SetGradient(offer.low);
  }
  StoreEvents::DisplayEndLevelOffers("shown", *IAP_Details);
  return true;
}

void IapPromo::BuyCoins() {
  if (!IAP_Details) return;
  StoreEvents::DisplayEndLevelOffers("tap", *IAP_Details);
  if (GameConstants::isNetConnected("chapterend")) Tap("zovi_endscreen");
}

}  // namespace vym
