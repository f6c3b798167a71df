#pragma once

#include <string>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"
#include "engine/widgets/Touchable.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym::WordConnect {

// A letter of the wheel, and what lies under it while it is chosen.
class LetterUI : public engine::Component {
 public:
  static void Describe(engine::Description<LetterUI, engine::Component>& it);
  void Setup(char letter, engine::Color color);
  void Choose(bool on);
  const std::string& Text() const;

 private:
  engine::Ref<engine::Label> letterText;
  engine::Ref<engine::Image> selectedIndicator;
};

// The letters of a level on a plate. The finger draws through them, and a line follows it; letting go spells
// the word. No letter is taken twice.
class LetterWheel : public engine::Component, public engine::Touchable {
 public:
  static void Describe(engine::Description<LetterWheel, engine::Component>& it);

  engine::ActionWith<std::string> OnSelectedLettersUpdated, OnWordSelected;
  void Setup(const std::string& letters, engine::Color packColor);
  // Not while somebody draws, or while they still move.
  bool Scramble(bool animate = true);

  Touchable* AsTouchable() final { return this; }
  void Pressed(const engine::Pointer& pointer) override;
  void Released(const engine::Pointer& pointer) override;

 protected:
  void EachFrame() override;
  void Disabled() override {
    Forget();
    EndScramble();
  }

 private:
  void Draw();
  void Select(LetterUI* letter);
  void Forget();
  void ShowLine(const engine::Vec2* finger);
  std::string GetSelectedWord() const;
  std::vector<engine::Vec2> GetLetterPositions() const;
  void EndScramble() { isAnimatingLetters = false; }

  engine::Ref<engine::Node> letters, lines;
  float selectThreshold = 80;
  engine::Color color;
  std::vector<engine::Ref<LetterUI>> letterUIs, selectedLetterUIs;
  std::vector<engine::Ref<engine::Node>> segments;
  bool isSelecting = false, isAnimatingLetters = false;
};

}  // namespace vym::WordConnect
