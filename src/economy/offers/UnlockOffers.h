#pragma once

#include "economy/offers/UnlockOfferPopup.h"
#include "engine/template/Template.h"
#include "engine/tree/Task.h"
#include "engine/web/BundleRequest.h"

namespace vym {

struct IAPItem;

// When the player is offered more of a story, and by which popup.
class UnlockOffers {
 public:
  // The current story could be offered now. Only some of these moments show an offer: to buy the story, or
  // access to all of them.
  static void UpdateCountShowStoryIAP(const std::string& source);
  static void DelayedUpdateCountShowStoryIAP(const std::string& source);
  // Only access to all of them.
  static void UpdateCountShowUpsellAllAccessIAP(const std::string& source);

  static bool IsStorySold(int story);  // as a whole
  // What a badge sells of it; none where it has deals instead.
  static const IAPItem* StoryOnBadge(int story);

  static void OnUpsellAllAccessIAP(const std::string& source);
  static void OnStoryIAP(const std::string& source);
  // The special offers, from a button for deals.
  static void OnDeals(const std::string& source);
  // By the popup of that name, if there is one.
  static void ShowOffer(const std::string& popupName, const UnlockOffer& offer);
  static void ShowUpsellAllAccessPopup(const UnlockOffer& offer);
  // By the popup that came with the story, if it has one.
  static void ShowStoryUnlcokAllPopup(const UnlockOffer& offer);
  static void ShowUnlockAllPopup(const UnlockOffer& offer, const engine::Template& popup);

  // All of a story is the player's now.
  static void ShowContentUnlockedPopup(const UnlockOffer& offer) { ShowOffer("ContentUnlockedPopup", offer); }

  static void ShowSurpriseGiftPopup(const std::string& source);

 private:
  static engine::Task ShowOwnPopup(UnlockOffer offer, engine::BundleRequest request);
};

}  // namespace vym
