#pragma once

#include <optional>

#include "dressup/trays/DressHairComboData.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOwner.h"
#include "economy/offers/UnlockableItemData.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

class DressupManager;
class PriceTag;

// An outfit and a hairstyle that cost less together, on a card below the outfits. A tap tries both on,
// another one buys them. Who has one of them only pays for the other, and so does who has watched videos
// until the two cost less alone.
class DressUpCombo : public engine::Component, public UnlockOwner {
 public:
  static void Describe(engine::Description<DressUpCombo, engine::Component>& it);

  void SetInfo(const DressHairComboData::ComboInfo& info, std::optional<engine::Color> sign = {});
  void OnTap();
  void Buy();    // by its own button
  void Offer();  // also when "done" is tapped before it was paid
  void Show() const;

  bool IsWorn() const;
  bool IsOwned() const;
  bool IsOffered() const;  // for less than its parts cost by now
  bool IsWorthIt() const;  // no longer once both parts are cheaper apart
  std::string Type() const { return combo.Type(); }

  bool Pay(bool byVideos) override;
  void Enough() override { Offer(); }
  void Closed() override;

 private:
  DressupManager& Manager() const;
  int Dress() const { return int(combo.outfitType); }
  std::vector<const UnlockableItemData*> Missing() const;

  DressHairComboData::ComboInfo combo;
  UnlockableItemData both;
  bool isBuying = false;           // with what they have
  std::optional<IAPItem> product;  // of one that is sold for money
  engine::Ref<engine::Image> outfit, hair;
  engine::Ref<engine::Label> comboName, moneyText;
  engine::Ref<engine::Node> plus, check, ribbon, rim, getButton;
  engine::Ref<PriceTag> price;
};

}  // namespace vym
