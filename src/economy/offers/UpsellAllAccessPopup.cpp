#include "economy/offers/SubscriptionPopupBase.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/Tile.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

// Every story and every outfit, for a week or longer: the player chooses how long.
class UpsellAllAccessPopup : public SubscriptionPopupBase {
 public:
  static void Describe(Description<UpsellAllAccessPopup, SubscriptionPopupBase>& it) {
    it.Fields(FIELD(plan)).Operations(OPERATION(OnTapIAP));
  }

  void SetInfo(const UnlockOffer& offer) override {
    SubscriptionPopupBase::SetInfo(offer);
    for (size_t i = 0; i < std::size(plans); ++i) {
      const IAPItem* item = IAPItem::Find(plans[i].id);
      plan[i]
          ->node->FindBelow("duration")
          ->Need<Label>()
          ->SetText(fmt::format("{} {}", plans[i].count, TextLocalization::Get(plans[i].unit)));
      plan[i]->node->FindBelow("price")->Need<Label>()->SetText(item ? item->localizedPriceString() : "");
    }
    plan[2]->node->SetActive(!GameConstants::IsAllAccessPassTwoOptionVariant());
    Choose(0);
  }

  void OnTapIAP(int which) {
    Choose(which);
    LogEvent("tap", IAPItem::Find(iapID)->storeID);
  }

 private:
  struct Plan {
    const char* id;
    int count;
    const char* unit;
  };
  static constexpr Plan plans[] = {{"all_access_week", 1, "sub_week"},
                                   {"all_access_month", 1, "sub_month"},
                                   {"all_access_quarter", 3, "sub_months"}};

  void Choose(int which) {
    ShowProduct(plans[which].id);
    for (int i = 0; i < 3; ++i) plan[size_t(i)]->Show(i == which ? Tile::State::Chosen : Tile::State::ToHave);
  }

  std::vector<Ref<Tile>> plan;
};
REGISTER(UpsellAllAccessPopup);

}  // namespace vym
