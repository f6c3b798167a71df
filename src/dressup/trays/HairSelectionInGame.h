#pragma once

#include "dressup/looks/DressHairFlipConfig.h"
#include "dressup/trays/DressUpTray.h"

namespace vym {

class CharacterHairstyles;

// The hairstyles of a dress-up, by their numbers; the first tile is the one that she came with.
class HairSelectionInGame : public DressUpTray {
 public:
  static void Describe(engine::Description<HairSelectionInGame, DressUpTray>& it);

  void SetInfo(const DressUp& what) override;
  bool IsOwned(int number) const override;
  void Own(int number) override;
  void Keep() const override;
  void TellChoice(const std::string& combo) const override;
  engine::Sprite Picture(int number) const;

 protected:
  void Wear(int number) const override;
  bool IsMirrored() const override { return DressHairFlipConfig::Current().FlipHair; }
  const char* Kind() const override { return "hair"; }
  const char* TileTemplate() const override { return "Story/HairTile"; }
  void TellGetButton(const std::string& source) const override;
  void TellPanel(const std::string& action) const override;
  void TellBought(const OutfitEvents::Payment& payment) const override;

 private:
  struct Offer {
    int hairIndex = 0, hairCostIndex = 0;
    std::string tag;
  };
  CharacterHairstyles& Hairstyles() const;
  std::vector<Offer> Offered() const;
  std::vector<Offer> OfferedWithoutList() const;
  void AddUsual();
  void AddFromBefore(int number);
};

}  // namespace vym
