#include "analytics/EventContext.h"
#include "analytics/events/UnlockEvents.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/Toggle.h"
#include "state/GameConstants.h"
#include "ui/MathUtil.h"

using namespace engine;

namespace vym {

// Each video lowers the price by a step.
class WatchAVideoNew : public PurchaseSlot {
 public:
  static void Describe(Description<WatchAVideoNew, PurchaseSlot>& it) {
    it.Fields(FIELD(priceText), FIELD(discountedPrice), FIELD(bullets)).Operations(OPERATION(OnTapped));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    auto* first = bullets->Child(0)->Need<Toggle>();
    marks = {first};
    while (int(marks.size()) < sells.Item().AdCost) marks.push_back(Clone(first));
    Refresh();
    return sells.Item().VideosLeft() > 0;
  }

  void Refresh() override {
    int videos = popup->Item().VideosWatched();
    priceText->SetText(MathUtil::FormatNumber(popup->Item().PriceAfter(videos).amount));
    discountedPrice->Show(popup->Item().PriceAfter(videos + 1));
    for (size_t i = 0; i < marks.size(); ++i) marks[i]->SetSilently(int(i) < videos);
  }

  void OnTapped() {
    const UnlockableItemData& item = popup->Item();
    if (item.VideosLeft() == 0) return;
    std::string button = fmt::format("rvd_{}", item.VideosWatched() + 1);
    EventContext::INT_ButtonName = button;
    EventContext::INT_PlacementID = popup->AdPlacement();
    UnlockEvents::RelayDiscountNewEvent("tap", button, item);
    WatchRewardVideo("Story", item.VideosWatched() % 2 == 0);
  }

 protected:
  void VideoWatched() override {
    GameConstants::IncrementDiscountItemProgress(popup->Item().uniqueID);
    popup->VideoWatched();
  }

 private:
  Ref<Label> priceText;  // struck through
  Ref<PriceTag> discountedPrice;
  Ref<Node> bullets;  // one for each step of the price
  std::vector<Ref<Toggle>> marks;
};
REGISTER(WatchAVideoNew);

}  // namespace vym
