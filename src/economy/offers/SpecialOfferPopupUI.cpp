/*
 * Fills one page of the special offers from its record, and passes taps on to the popup around it.
 * Setup needs an IapID that the catalogue knows, since it uses what Find returns directly.
 */
#include "economy/offers/SpecialOfferPopupUI.h"

#include "economy/offers/SpecialOfferUIHandler.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "ui/popups/Popup.h"

using namespace engine;

namespace vym {

void SpecialOfferPopupUI::Describe(Description<SpecialOfferPopupUI, IAPCard>& it) {
  it.Fields(FIELD(Background), FIELD(SymbolsAndSpaces)).Operations(OPERATION(OnTap), OPERATION(Close));
}
REGISTER(SpecialOfferPopupUI);

void SpecialOfferPopupUI::Setup(const SpecialIAPOfferData& offerData) {
  offerID = offerData.OfferId;
  Background->SetColor(offerData.top);
  Background->SetGradient(offerData.low);
  Show(offerData.IapID, OwnOffer(*IAPItem::Find(offerData.IapID)));
  // After Show, so that a title of the offer's own replaces the product's.
  if (!offerData.title.empty()) SetTitle(offerData.title);
  for (auto& sign : SymbolsAndSpaces) {
    sign->SetActive(IAP_Details->packType == IAPItem::PackType::SpecialOffer);
  }
}

void SpecialOfferPopupUI::Close() { node->GetAbove<Popup>()->Close(); }

void SpecialOfferPopupUI::OnTap() {
  // The purchase is left to the handler above, which knows where the offers were opened from and
  // whether this is the only page.
  if (GameConstants::isNetConnected("storyselection")) node->GetAbove<SpecialOfferUIHandler>()->Buy(*this);
}

}  // namespace vym
