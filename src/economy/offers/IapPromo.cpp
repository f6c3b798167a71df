#include "analytics/VymFirebaseConstants.h"
#include "economy/offers/IAPCard.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// A product that is recommended after a chapter.
class IapPromo : public IAPCard {
 public:
  static void Describe(Description<IapPromo, IAPCard>& it) {
    it.Fields(FIELD(iapName)).Operations(OPERATION(BuyCoins));
  }

  void BuyCoins() {
    VymFirebaseConstants::DisplayEndLevelOffers("tap", *IAP_Details);
    if (GameConstants::isNetConnected("chapterend")) Tap("zovi_endscreen");
  }

 protected:
  void Created() override {
    if (Show(iapName, OfferType::Discount)) {
      VymFirebaseConstants::DisplayEndLevelOffers("shown", *IAP_Details);
    } else {
      node->SetActive(false);
    }
  }

 private:
  std::string iapName;
};
REGISTER(IapPromo);

}  // namespace vym
