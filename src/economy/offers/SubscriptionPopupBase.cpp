/*
 * Shows a subscription with its price, sells it, and reports each step under the event name set in
 * the template. SetInfo has to come before Show, because the event for the showing already carries
 * the source. The price, the purchase and the events each look the product up by iapID, so they
 * agree as long as ShowProduct is what changes it.
 */
#include "economy/offers/SubscriptionPopupBase.h"

#include "analytics/EventContext.h"
#include "analytics/events/StoreEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/LegalPages.h"

using namespace engine;

namespace vym {

void SubscriptionPopupBase::Describe(Description<SubscriptionPopupBase, MessagePopup>& it) {
  it.Fields(FIELD(iapID), FIELD(eventname), FIELD(priceText))
      .Operations(OPERATION(OnTap), OPERATION(OnLaterButton), OPERATION(OnCloseButton),
                  OPERATION(OnTermsOfService), OPERATION(OnPrivacyPolicy));
}
REGISTER(SubscriptionPopupBase);

void SubscriptionPopupBase::SetInfo(const UnlockOffer& offer) {
  // An offer that does not say where it came up is reported as from the store.
  source = offer.source.empty() ? "store" : offer.source;
  onClose = offer.onAfterClose;
  ShowProduct(iapID);
}

void SubscriptionPopupBase::ShowProduct(const std::string& id) {
  iapID = id;
  const IAPItem* item = IAPItem::Find(iapID);
  // A product that is not in the catalogue leaves the price blank, and OnTap then only sends its
  // event.
  priceText->SetText(item ? item->PriceWithPeriod() : "");
}

void SubscriptionPopupBase::LogEvent(const std::string& action, const std::string& button_name) const {
  Tell(eventname, action, button_name);
}

void SubscriptionPopupBase::Tell(const std::string& event, const std::string& action,
                                 const std::string& button_name) const {
  const IAPItem* item = IAPItem::Find(iapID);
  StoreEvents::UpsellPopup(event, action, source, button_name, item ? item->storeID : "", iapID);
}

void SubscriptionPopupBase::OpenLegalPage(const std::string& event, const std::string& page) {
  Tell(event, "tap", event);
  LegalPages::Open(page);
}

void SubscriptionPopupBase::Show() {
  MessagePopup::Show();
  LogEvent("shown");
}

void SubscriptionPopupBase::OnTap() {
  LogEvent("tap", "purchase");
  if (const IAPItem* item = IAPItem::Find(iapID)) item->Tap(source);
}

void SubscriptionPopupBase::Leave(const std::string& button) {
  // Before CloseThis, which may clear the item code.
  LogEvent("tap", button);
  CloseThis();
}

// An answer's code belongs to events only while its offers are open.
void SubscriptionPopupBase::CloseThis() {
  bool fromAnswer = source == "dialogue_aap_badge" || source == "dialogue" || source.ends_with("_dialogue");
  if (fromAnswer && eventname == "display_all_access_pass_upsell") EventContext::item_code = "";
  // The popup is closed before the callback runs, so whatever that opens does not find this one
  // still open.
  Popup::Close();
  onClose();
}

}  // namespace vym
