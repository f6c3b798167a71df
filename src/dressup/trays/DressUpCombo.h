#pragma once

#include "dressup/trays/DressHairComboData.h"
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
// another one buys them. Who has one of them only pays for the other.
class DressUpCombo : public engine::Component, public UnlockOwner {
 public:
  static void Describe(engine::Description<DressUpCombo, engine::Component>& it);

  void SetInfo(const DressHairComboData::ComboInfo& info);
  void OnTap();
  void Buy();
  void Show() const;

  bool IsWorn() const;
  bool IsOwned() const;
  bool IsForSale() const;  // whoever has neither of them
  std::string Type() const { return combo.Type(); }

  bool Pay(bool byVideos) override;
  void Enough() override { Buy(); }
  void Closed() override;

 private:
  DressupManager& Manager() const;
  int Dress() const { return int(combo.outfitType); }
  Price CurrentPrice() const;  // of both, or of the one that is missing

  DressHairComboData::ComboInfo combo;
  UnlockableItemData both;
  engine::Ref<engine::Image> outfit, hair;
  engine::Ref<engine::Label> comboName;
  engine::Ref<engine::Node> plus, check, ribbon, rim;
  engine::Ref<PriceTag> price;
};

}  // namespace vym
