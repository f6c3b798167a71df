#include "analytics/events/UnlockEvents.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "state/GameConstants.h"
#include "ui/MathUtil.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

// Each video lowers the price by a step. The one that stays when nothing is left to watch is for orders that
// the server sends.
class WatchAVideoNew : public PurchaseSlot {
 public:
  static void Describe(Description<WatchAVideoNew, PurchaseSlot>& it) {
    it.Fields(FIELD(stays), FIELD(offer), FIELD(priceText), FIELD(strike), FIELD(discountedPrice),
              FIELD(bullets), FIELD(action))
        .Operations(OPERATION(OnTapped));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    auto* first = bullets->Child(0)->Need<Toggle>();
    marks = {first};
    while (int(marks.size()) < sells.Item().AdCost) marks.push_back(Clone(first));
    Refresh();
    return stays ? sells.Item().AdCost > 0 : sells.Item().VideosLeft() > 0;
  }

  void Refresh() override {
    int videos = popup->Item().VideosWatched();
    bool isOver = popup->Item().VideosLeft() == 0;
    priceText->SetText(isOver ? TextLocalization::Get("free")
                              : MathUtil::FormatNumber(popup->Item().PriceAfter(videos).amount));
    strike->SetActive(!isOver);
    action->SetActive(!isOver);
    offer->SetInteractable(!isOver);
    discountedPrice->Show(popup->Item().PriceAfter(isOver ? videos : videos + 1));
    for (size_t i = 0; i < marks.size(); ++i) marks[i]->SetSilently(int(i) < videos);
  }

  void OnTapped() {
    const UnlockableItemData& item = popup->Item();
    if (item.VideosLeft() == 0) return;
    std::string button = fmt::format("rvd_{}", item.VideosWatched() + 1);
    if (stays) {
      UnlockEvents::RelayDiscountEvent("tap", button, "direct_unlock_button", item);
    } else {
      UnlockEvents::RelayDiscountNewEvent("tap", button, item);
    }
    WatchRewardVideo("Story", button, !stays && item.VideosWatched() % 2 == 0);
  }

 protected:
  void VideoWatched() override {
    GameConstants::IncrementDiscountItemProgress(popup->Item().uniqueID);
    popup->VideoWatched();
  }

 private:
  bool stays = false;
  Ref<Button> offer;
  Ref<Label> priceText;  // struck through
  Ref<Node> strike, action;
  Ref<PriceTag> discountedPrice;
  Ref<Node> bullets;  // one for each step of the price
  std::vector<Ref<Toggle>> marks;
};
REGISTER(WatchAVideoNew);

}  // namespace vym
