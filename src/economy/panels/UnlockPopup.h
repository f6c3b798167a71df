#pragma once

#include <string>
#include <typeindex>
#include <vector>

#include "analytics/events/ToldInEvents.h"
#include "economy/offers/UnlockOwner.h"
#include "economy/offers/UnlockableItemData.h"
#include "ui/popups/MessagePopup.h"

namespace vym {

class PurchaseSlot;

// What the two popups share that sell an item: BuyPanelPopup when the player can pay, OutOfCurrencyPopup when
// not. Slots show the ways to get it, in an order that the server can change. None of them takes money or
// writes what is bought: that does the owner, who calls
//   UnlockPopup::Open(item, this);
class UnlockPopup : public MessagePopup, public ToldInEvents {
 public:
  static void Describe(engine::Description<UnlockPopup, MessagePopup>& it);

  // The one that fits the balance.
  static void Open(const UnlockableItemData& item, engine::Ref<UnlockOwner> owner);
  static UnlockPopup* FindOpen();
  // Above the box a badge would lie across the clothes that are sold.
  static void PutBesideFace(engine::Node* badge, engine::Node* popup);

  const UnlockableItemData& Item() const { return data; }
  const engine::Ref<UnlockOwner>& Owner() const { return owner; }
  // How events name it: "sufficient_tray_dialogue"; and what leads on from it,
  // "sufficient_coin_tray_dialogue".
  virtual std::string Source() const = 0;
  virtual std::string OfferSource() const = 0;
  virtual std::string AllAccessSource() const { return OfferSource() + "_allaccesspass"; }
  // The same for the badge above it: "buypanel_dialogue".
  virtual std::string BadgeSource() const = 0;
  // Where the card of a story's pack stands.
  virtual std::string CardPlace() const { return Source(); }
  // What is sold: "dialogue".
  virtual std::string ItemName() const { return data.TypeName(); }
  // Where its videos are asked for.
  virtual std::string AdPlacement() const = 0;
  // The offer that stands out, for events.
  std::string PrimaryIapName() const;

  // A slot has counted one more video for the item.
  void VideoWatched();
  // All steps by which videos lower the price, in a popup of their own that takes the place of this one.
  void ShowSteps();
  // The player takes it: for the price that is shown, or for videos alone.
  void Unlock(bool byVideos);
  void Show() override;
  void Close() override;
  // To the store, and back to this popup.
  void OnMoreOffers();
  void OnAllOffers();

  void Tell(OpenScreens& screens) const override;

 protected:
  void SetInfo(const UnlockableItemData& item, engine::Ref<UnlockOwner> owner,
               std::vector<std::string> order);
  void Enabled() override;
  // Price or balance may have changed: says what they are now, or that this was all.
  virtual void Update() = 0;
  // "shown", "buy", "close"; nothing when something else takes its place.
  virtual void LogEvent(const std::string& action) const = 0;
  virtual std::string AttemptSource() const = 0;
  virtual std::string StepsSource() const = 0;
  // While something lies above it, it sleeps.
  bool IsOnTop() const;
  void ShowSlots();
  // The store gives diamonds for coins: that may be all that it takes.
  virtual bool CanSwap() const { return false; }
  // No callback, no event.
  void CloseSilently();

  UnlockableItemData data;
  engine::Ref<UnlockOwner> owner;
  bool finished = true;  // until it is filled
  int videosSeen = 0;

 private:
  void OnPopupClosed(std::type_index closed);
  void PlaceSlots();
  PurchaseSlot* Place(const std::string& slot, const std::string& id, engine::Node* parent);
  void PlaceBadge();
  std::string BadgeOffer() const;

  std::vector<std::string> slotOrder;
  std::vector<engine::Ref<PurchaseSlot>> slots;
  std::string badge;                                      // what stands above the box, as orders name it
  engine::Ref<engine::Node> slotContainer;                // cards stand in it, wide slots above
  engine::Ref<engine::Label> moreOffersText, answerText;  // the box covers the answer that it sells
  engine::Ref<engine::Node> allOffers;  // the way to all others, where the first one leads to the exchange
};

}  // namespace vym
