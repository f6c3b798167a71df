#pragma once

#include "engine/tree/Component.h"
#include "minigames/words/GameController.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {
class Tile;
}

namespace vym::WordConnect {

// A category in its pack's list: done, the next to play, or still locked.
class CategoryItemUI : public engine::Component {
 public:
  static void Describe(engine::Description<CategoryItemUI, engine::Component>& it);
  void Setup(const CategoryInfo& category, const GameController& game, engine::Action onTap);
  void OnTap() { onTap(); }

 private:
  engine::Action onTap;
  engine::Ref<engine::Label> categoryNameText, numberOfLevelsText;
  engine::Ref<engine::Node> playIcon;
  engine::Ref<Tile> tile;
};

class PackItemUI : public engine::Component {
 public:
  static void Describe(engine::Description<PackItemUI, engine::Component>& it);
  void Setup(const PackInfo& pack);
  engine::Node* Categories() const { return categoryListContainer; }

 private:
  engine::Ref<engine::Label> displayNameText;
  engine::Ref<engine::Image> place;
  engine::Ref<engine::Node> categoryListContainer;
};

// A level of a category, with its letters on a small plate.
class LevelItemUI : public engine::Component {
 public:
  static void Describe(engine::Description<LevelItemUI, engine::Component>& it);
  void Setup(const LevelData& level, const GameController& game, engine::Action onTap);
  void OnTap() { onTap(); }

 private:
  engine::Action onTap;
  engine::Ref<engine::Label> displayNameText;
  engine::Ref<engine::Node> letters;
  engine::Ref<Tile> tile;
};

}  // namespace vym::WordConnect
