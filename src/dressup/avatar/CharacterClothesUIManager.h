#pragma once

#include <string>
#include <vector>

#include "economy/offers/UnlockOwner.h"
#include "economy/offers/UnlockableItemData.h"
#include "engine/tree/Component.h"
#include "state/Saved.h"
#include "story/stage/Character.h"

namespace vym {

class WardrobeTile;

// The outfits of the avatar screen: the usual one, then a cheap, an expensive and an exceptional one. Each is
// tried on at a tap; only what is owned is kept.
class CharacterClothesUIManager : public engine::Component, public UnlockOwner {
 public:
  static void Describe(engine::Description<CharacterClothesUIManager, engine::Component>& it);

  void SetInfo(Character* selected);
  void clothSelected(int choice);  // 1 to 4, as saves count them
  void buyCloth();
  void PointAtOwned() const;
  bool IsWornOwned() const { return isClothPurchased(worn); }
  void TellChoice(const std::string& action, const std::string& event) const;

  bool Pay(bool byVideos) override;
  void Enough() override { buyCloth(); }
  void PriceChanged() override { ShowTiles(); }
  void Closed() override;
  std::string Outfit() const override;

 private:
  bool isClothPurchased(int choice) const { return choice == 1 || Purchased(choice).Exists(); }
  Synced<int> Purchased(int choice) const;
  void ShowTiles() const;
  void PutOn();

  engine::Ref<Character> character;
  std::vector<engine::Ref<WardrobeTile>> ClothHolder;  // by choice
  std::vector<UnlockableItemData> items;
  int worn = 1;
  bool isBuying = false;
};

}  // namespace vym
