#include "minigames/words/WordLists.h"

#include <cmath>
#include <numbers>

#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "ui/Tile.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym::WordConnect {

// The next to play stands out, what is done has its check.
static Tile::State StateOf(const GameController& game, const LevelData& first, const LevelData& last) {
  if (game.IsLevelLocked(first)) return Tile::State::Locked;
  return game.IsLevelCompleted(last) ? Tile::State::Owned : Tile::State::Chosen;
}

void CategoryItemUI::Describe(Description<CategoryItemUI, Component>& it) {
  it.Fields(FIELD(categoryNameText), FIELD(numberOfLevelsText), FIELD(playIcon), FIELD(tile))
      .Operations(OPERATION(OnTap));
}
REGISTER(CategoryItemUI);

void CategoryItemUI::Setup(const CategoryInfo& category, const GameController& game, Action tapped) {
  onTap = std::move(tapped);
  const LevelData &first = category.levels.front(), &last = category.levels.back();
  categoryNameText->SetText(TextLocalization::Get(category.displayName));
  numberOfLevelsText->SetText(LocalizeConstants::Filled("levels_range", std::to_string(first.GameLevelNumber),
                                                        std::to_string(last.GameLevelNumber)));
  Tile::State state = StateOf(game, first, last);
  tile->Show(state);
  playIcon->SetActive(state == Tile::State::Chosen);
}

void PackItemUI::Describe(Description<PackItemUI, Component>& it) {
  it.Fields(FIELD(displayNameText), FIELD(place), FIELD(categoryListContainer));
}
REGISTER(PackItemUI);

void PackItemUI::Setup(const PackInfo& pack) {
  displayNameText->SetText(TextLocalization::Get(pack.packName));
  place->SetSprite(Sprite::FromPath(pack.Place()));
}

void LevelItemUI::Describe(Description<LevelItemUI, Component>& it) {
  it.Fields(FIELD(displayNameText), FIELD(letters), FIELD(tile)).Operations(OPERATION(OnTap));
}
REGISTER(LevelItemUI);

void LevelItemUI::Setup(const LevelData& level, const GameController& game, Action tapped) {
  onTap = std::move(tapped);
  displayNameText->SetText(LocalizeConstants::Filled("level_number", level.GameLevelNumber));
  Tile::State state = StateOf(game, level, level);
  tile->Show(state);
  if (state == Tile::State::Chosen) Tween::Scale(node, 1.04f, 0.7f).Eased(Ease::InOutSine).BackAndForth(-1);
  for (size_t i = 0; state != Tile::State::Locked && i < level.letters.size(); ++i) {
    constexpr float radius = 62;
    float angle = 2 * std::numbers::pi_v<float> * float(i) / float(level.letters.size());
    auto* letter = Template::Find("UI/Words/SmallLetter").Instantiate<Label>(letters);
    letter->SetText(level.letters.substr(i, 1));
    letter->node->SetAnchoredPosition({-radius * std::sin(angle), radius * std::cos(angle)});
  }
}

}  // namespace vym::WordConnect
