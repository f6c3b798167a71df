#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/picture/Geometry.h"
#include "state/Price.h"

namespace vym {

// Outfits that are sold together with a hairstyle; the story's record names the file.
struct DressHairComboData {
  enum class OutfitType { Default = 1, Cheap, Expensive, Exceptional };

  struct ComboInfo {
    int comboIndex = 1;       // its place, and its name in events
    std::string displayName;  // "Meadow", as the texts know it by combo_meadow
    std::string productID;
    OutfitType outfitType = OutfitType::Cheap;
    int hairIndex = 0;      // the hairstyle's number; 0 for none
    std::string thumbnail;  // in place of the two
    bool CanUnlockWithCurrency = false;
    Reward::Type currencyType = Reward::Type::DIAMOND;
    int amount = 0, diamondCost = 0;  // the second counts where the first is missing
    RECORD(comboIndex, displayName, productID, outfitType, hairIndex, thumbnail, CanUnlockWithCurrency,
           currencyType, amount, diamondCost)

    Price Cost() const;
    bool UseCurrencyPurchase() const { return CanUnlockWithCurrency && Cost().amount > 0; }
    std::string Name() const;
    std::string Type() const { return "combo_" + std::to_string(comboIndex); }
  };
  struct ChapterCombos {
    int chapterID = 0;  // counted across parts
    std::vector<ComboInfo> combos;
    RECORD(chapterID, combos)
  };

  int storyID = 0;
  std::optional<engine::Color> combo1Color, combo2Color;  // of the sign on the first and the second card
  std::vector<ChapterCombos> chapterCombos;
  RECORD(storyID, combo1Color, combo2Color, chapterCombos)

  // Of the current story; empty for most.
  static DressHairComboData Current();
  // In their order.
  std::vector<ComboInfo> GetCombosForChapter(int chapterID) const;
};

}  // namespace vym
