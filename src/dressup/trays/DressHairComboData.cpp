#include "dressup/trays/DressHairComboData.h"

#include <algorithm>

#include "engine/files/Resources.h"
#include "engine/text/Letters.h"
#include "engine/text/Shaping.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

Price DressHairComboData::ComboInfo::Cost() const {
  return amount > 0 ? Price{amount, currencyType} : Price{diamondCost, Reward::Type::DIAMOND};
}

std::string DressHairComboData::ComboInfo::Name() const {
  std::string key = "combo_" + Letters::Lower(displayName);
  std::ranges::replace(key, ' ', '_');
  return Shaping::ForDisplay("#" +
                             (TextLocalization::Exists(key) ? LocalizeConstants::Word(key) : displayName));
}

DressHairComboData DressHairComboData::Current() {
  auto config = GameConstants::ResolveStoryConfig(GameConstants::currentStoryNumber);
  if (!config || config->GetComboData().empty()) return {};
  return Resources::Data<DressHairComboData>(config->GetComboData()).value_or(DressHairComboData());
}

std::vector<DressHairComboData::ComboInfo> DressHairComboData::GetCombosForChapter(int chapterID) const {
  auto chapter = std::ranges::find(chapterCombos, chapterID, &ChapterCombos::chapterID);
  if (chapter == chapterCombos.end()) return {};
  auto combos = chapter->combos;
  std::ranges::stable_sort(combos, {}, &ComboInfo::comboIndex);
  return combos;
}

}  // namespace vym
