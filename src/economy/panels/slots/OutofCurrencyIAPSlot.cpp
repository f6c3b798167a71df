#include "economy/offers/IAPItem.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/app/Log.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

// A pack of the store's catalogue, with its price in money.
class OutofCurrencyIAPSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyIAPSlot, PurchaseSlot>& it) {
    it.Fields(FIELD(picture), FIELD(content), FIELD(priceText), FIELD(discountText))
        .Operations(OPERATION(OnTap));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    const IAPItem* item = IAPItem::Find(slot);
    if (!item) {
      Log::Warning("an order names '{}', which is neither a slot nor in the catalogue", slot);
      return false;
    }
    const UnlockableItemData& missing = sells.Item();
    bool moves = missing.ItemType == UnlockableItemData::UnlockableItemTypes::Moves;
    Price pack = item->Content(moves ? Reward::Type::MOVE : missing.currencyType);
    picture->SetSprite(Sprite::FromPath(item->Picture(pack.currency)));
    content->SetText(FormatText("{0:n0}", pack.amount));
    priceText->SetText(item->localizedPriceString());
    LocalizeConstants::SetDescription(discountText,
                                      LocalizeConstants::Filled("percent_off", item->discountForDisplay));
    discountText->node->Parent()->SetActive(!item->discountForDisplay.empty());
    return true;
  }

  void OnTap() {
    if (const IAPItem* item = IAPItem::Find(id)) item->Tap(popup->Source(), popup->ItemName());
  }

 private:
  Ref<Image> picture;
  Ref<Label> content, priceText, discountText;  // the last on a seal
};
REGISTER(OutofCurrencyIAPSlot);

}  // namespace vym
