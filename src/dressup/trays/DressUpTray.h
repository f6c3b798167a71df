#pragma once

#include <string>
#include <vector>

#include "analytics/events/OutfitEvents.h"
#include "dressup/trays/DressUp.h"
#include "economy/offers/UnlockOwner.h"
#include "economy/offers/UnlockableItemData.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"

namespace vym {

class WardrobeTile;

// The outfits or the hairstyles of a dress-up, a tile for each. A tap tries one on. What isn't owned is
// bought from its tile, or when the player wants to keep it on.
class DressUpTray : public engine::Component, public UnlockOwner {
 public:
  static void Describe(engine::Description<DressUpTray, engine::Component>& it);

  virtual void SetInfo(const DressUp& what) = 0;

  // By the number that saves know it by.
  void Try(int number);
  // Who tries on what isn't owned may be offered more of the story.
  void OnTap(int number);
  // What is chosen comes onto the character.
  void PutOn() const { Wear(worn); }
  int Worn() const { return worn; }
  virtual bool IsOwned(int number) const = 0;
  bool IsWornOwned() const { return IsOwned(worn); }
  // Null for a number that this tray does not have.
  const UnlockableItemData* Item(int number) const;
  void Buy();
  // It was paid, here or together with something else.
  virtual void Own(int number) = 0;
  // The player has decided: stories ask for it later.
  virtual void Keep() const = 0;
  virtual void TellChoice(const std::string& combo) const = 0;

  // Together: what is worn is sold with something else, which has the button for it.
  void ShowTiles(bool together) const;
  void PointAtOwned() const;

  bool Pay(bool byVideos) override;
  void Enough() override { Buy(); }
  void PriceChanged() override;
  void Closed() override;

 protected:
  void Enabled() override;
  // Without a price it is free. Word: what stands above it.
  void Add(int number, const engine::Sprite& thing, const std::string& word, UnlockableItemData item = {});
  // For a tag of the story, "COZY_CHIC": most have a text in every language, the others are hashtags.
  static std::string WordFor(std::string_view tag);
  virtual void Wear(int number) const = 0;
  virtual bool IsMirrored() const = 0;   // what its tiles show
  virtual const char* Kind() const = 0;  // "dress" or "hair", for reports
  virtual const char* TileTemplate() const { return "Story/WardrobeTile"; }

  virtual void TellGetButton(const std::string& source) const = 0;
  virtual void TellPanel(const std::string& action) const = 0;
  virtual void TellBought(const OutfitEvents::Payment& payment) const = 0;

  DressUp dressUp;
  int worn = 0;
  bool isBuying = false;  // with what they have: the other panel offers what is missing

 private:
  struct Thing {
    int number = 0;
    UnlockableItemData item;
    engine::Ref<WardrobeTile> tile;
  };
  std::vector<Thing> things;
  engine::Ref<engine::Node> row;
};

}  // namespace vym
