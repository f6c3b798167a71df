#include "economy/offers/IapPromo.h"

#include "analytics/events/StoreEvents.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void IapPromo::Describe(Description<IapPromo, IAPCard>& it) { it.Operations(OPERATION(BuyCoins)); }
REGISTER(IapPromo);

bool IapPromo::SetupIAP(const std::string& iapname) {
  if (!Show(iapname, OfferType::Discount)) return false;
  StoreEvents::DisplayEndLevelOffers("shown", *IAP_Details);
  return true;
}

void IapPromo::BuyCoins() {
  if (!IAP_Details) return;
  StoreEvents::DisplayEndLevelOffers("tap", *IAP_Details);
  if (GameConstants::isNetConnected("chapterend")) Tap("zovi_endscreen");
}

}  // namespace vym
