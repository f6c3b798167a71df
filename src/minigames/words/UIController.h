#pragma once

#include "engine/tree/Component.h"
#include "engine/tree/Task.h"
#include "minigames/words/GameController.h"

namespace engine {
class Label;
class ScrollView;
}  // namespace engine

namespace vym {
class WordConnectPopup;
}

namespace vym::WordConnect {

// The two lists beside play: all packs with their categories, and the levels of one category.
class UIController : public engine::Component {
 public:
  static void Describe(engine::Description<UIController, engine::Component>& it);

  void ShowPacks();
  void ShowLevels();
  void Hide();
  const PackInfo& SelectedPack() const { return Catalogue::Packs()[size_t(selectedPack)]; }
  const CategoryInfo& SelectedCategory() const {
    return SelectedPack().categoryInfos[size_t(selectedCategory)];
  }

  // The level that is next, from the list of packs.
  void OnMainScreenPlayClicked();

 private:
  WordConnectPopup& Game() const;
  const GameController& Rules() const;
  engine::Task ShowCurrentPack();
  void OnCategorySelected(int pack, int category);
  void OnLevelSelected(int number);
  int NextLevel() const;
  // NUMBER is locked; events name LEVEL.
  void TellLocked(int number, int level, const std::string& category = "");

  int selectedPack = 0, selectedCategory = 0;
  engine::Ref<engine::Node> packsPanel, levelsPanel, packListContainer, levelListContainer, playButton;
  engine::Ref<engine::Label> playButtonText;
  engine::Ref<engine::ScrollView> packScrollRect;
};

}  // namespace vym::WordConnect
