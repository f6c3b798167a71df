#pragma once

#include <string>

namespace vym {

struct IAPItem;

// The store and the offers that lead to it: what was shown, and which button was tapped.
class StoreEvents {
 public:
  // "shown" or "close"; the source is the place that it was opened from, the button what it was opened for.
  static void OpenStoreEvents(const std::string& action, const std::string& source,
                              const std::string& button);
  // The first visit on this device.
  static void StoreUIEvents();

  // The popup with the special offers, all of them or a single one.
  struct ShownOffer {
    std::string name;
    const IAPItem* product;
    int page;
    bool single;
  };
  static void SpecialOfferFirebaseEvents(const std::string& action, const std::string& source,
                                         const ShownOffer& offer, const std::string& button_name = "");
  // Where the store was opened from when a special offer led there.
  static std::string GetSpecialOfferSource();

  // Offers to buy a story or some of its chapters; and the badge in a chapter that leads to them.
  struct StoryOffer {
    std::string source, selectedPack, packsDisplayed;
  };
  static void TriggerStoryIapEvent(const std::string& eventName, const std::string& action,
                                   const std::string& button_name, const IAPItem* product,
                                   const StoryOffer& offer);
  // item_code: of what the player looks at beside the badge.
  static void TriggerStoryIapBadgeEvent(const IAPItem& product, const std::string& position,
                                        const std::string& source, const std::string& item_code = "");
  static void TriggerAllAccessBadgeEvent(const std::string& action, const std::string& position,
                                         const std::string& source, const std::string& item_code = "");

  // A product on the screen after a chapter: "iap", or "offer_iap" for one that is offered for some time.
  static void DisplayEndLevelOffers(const std::string& action, const IAPItem& product,
                                    const std::string& type = "iap");

  // The popups that offer a pass; event: "display_no_ads_upsell", or "tos" and "privacy_policy" for the
  // pages that they link to.
  static void UpsellPopup(const std::string& event, const std::string& action, const std::string& source,
                          const std::string& button_name, const std::string& productID,
                          const std::string& IAPName);
  // What one of them has brought.
  static void UpsellRewardPopup(const std::string& action, const std::string& source,
                                const std::string& button_name, int coins, int diamonds,
                                const std::string& productID, const std::string& IAPName);
};

}  // namespace vym
