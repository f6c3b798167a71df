#pragma once

#include "dressup/looks/DressHairFlipConfig.h"
#include "dressup/trays/DressUpTray.h"

namespace vym {

class CharacterClothes;

// The outfits of a dress-up: 1 the usual one, 2 cheap, 3 expensive, 4 exceptional.
class DressSelectionIngame : public DressUpTray {
 public:
  static void Describe(engine::Description<DressSelectionIngame, DressUpTray>& it);

  void SetInfo(const DressUp& what) override;
  bool IsOwned(int number) const override;
  void Own(int number) override;
  void Keep() const override;
  void TellChoice(const std::string& combo) const override;

  engine::Sprite Picture(int number) const;
  std::string Outfit() const override;

 protected:
  void Wear(int number) const override;
  bool IsMirrored() const override { return DressHairFlipConfig::Current().FlipDress; }
  const char* Kind() const override { return "dress"; }
  void TellGetButton(const std::string& source) const override;
  void TellPanel(const std::string& action) const override;
  void TellBought(const OutfitEvents::Payment& payment) const override;

 private:
  CharacterClothes& Clothes() const;
  std::string NameOf(int number) const;
};

}  // namespace vym
