/*
 * Base for popups that sell one subscription: the buttons that dismiss it share Leave, which
 * reports them by name, while a plain Close goes straight to CloseThis and sends no event.
 */
#pragma once

#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOfferPopup.h"

namespace vym {

// Explains a pass and what it costs.
class SubscriptionPopupBase : public UnlockOfferPopup {
 public:
  static void Describe(engine::Description<SubscriptionPopupBase, MessagePopup>& it);

  // Takes only the source and onAfterClose from the offer; the product is the one already in
  // iapID.
  void SetInfo(const UnlockOffer& offer) override;
  void Show() override;
  void OnTap();
  void OnLaterButton() { Leave("later"); }
  void OnCloseButton() { Leave("close"); }
  void OnTermsOfService() { OpenLegalPage("tos", "terms-of-service"); }
  void OnPrivacyPolicy() { OpenLegalPage("privacy_policy", "privacy-policy"); }
  void Close() override { CloseThis(); }

 protected:
  // Lets a derived popup switch to another product; the price, later events and the purchase
  // follow it.
  void ShowProduct(const std::string& id);
  void LogEvent(const std::string& action, const std::string& button_name = "") const;

  std::string iapID;  // of the catalogue

 private:
  void Tell(const std::string& event, const std::string& action, const std::string& button_name) const;
  void OpenLegalPage(const std::string& event, const std::string& page);
  void Leave(const std::string& button);
  void CloseThis();

  std::string eventname, source;
  engine::Action onClose;
  engine::Ref<engine::Label> priceText;
};

}  // namespace vym
