#pragma once

#include "economy/offers/UnlockOwner.h"
#include "economy/offers/UnlockableItemData.h"
#include "engine/tree/Component.h"

namespace vym {

class PriceTag;

// Sells the answer that stands on its button. It is bought once: in later visits it is free. What it shows is
// what it costs, as long as it is on the screen.
class PaidOption : public engine::Component, public UnlockOwner {
 public:
  static void Describe(engine::Description<PaidOption, engine::Component>& it);

  // The action runs when the player has tapped an answer that is theirs, or has become so.
  void SetInfo(int coinsID, int costIndex, engine::Action chosen);
  void Tap();
  bool IsForSale() const;
  // This button's answer costs nothing.
  void Withdraw();
  // With the pass all answers are free. Whoever cannot pay one finds the way to it there.
  void OfferPass();
  // The price stands in a second place, too.
  void ShowPriceOn(PriceTag* another);

  bool Pay(bool byVideos) override;
  void Enough() override;
  void PriceChanged() override;
  void Closed() override;

 protected:
  void EachFrame() override;
  // The menu is over, and the next one uses the button again.
  void Disabled() override;

 private:
  bool IsBought() const;
  void ShowPass();

  engine::Ref<PriceTag> price, elsewhere;
  engine::Ref<engine::Node> allAccess;
  UnlockableItemData data;
  int coinsID = 0;
  engine::Action chosen;
};

}  // namespace vym
