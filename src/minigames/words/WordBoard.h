#pragma once

#include <map>
#include <optional>

#include "engine/tree/Component.h"
#include "minigames/words/GameController.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym::WordConnect {

// A letter's place on the board.
class WordBoardCell : public engine::Component {
 public:
  enum class State { Blank, Hint, Found };
  static void Describe(engine::Description<WordBoardCell, engine::Component>& it);

  void Setup(char letter, engine::Color packColor, bool hasCoin);
  // Found is final. A delay lets a word appear letter by letter.
  void SetState(State next, float delay = 0);
  State CurrentState() const { return state; }

 private:
  engine::Ref<engine::Label> letterText;
  engine::Ref<engine::Image> letterBackground;
  engine::Ref<engine::Node> blank, coinObject, hinted;
  State state = State::Blank;
};

// The hidden words: crossing on a grid, or one below the other in columns, as large as there is room for.
class WordBoard : public engine::Component, public IWordBoard {
 public:
  static void Describe(engine::Description<WordBoard, engine::Component>& it);

  void Setup(const GameController& game, engine::Color packColor);
  engine::Node* At(WordData::Cell cell) const { return cells.at(cell)->node; }
  // The one under the finger.
  std::optional<WordData::Cell> Touched() const;

  void ShowWord(const WordData& word) override;
  void ShowLetterForHint(const WordData& word, int letter) override;
  void ShakeWord(const WordData& word) override;

 private:
  void Add(WordData::Cell cell, char letter, bool hasCoin, engine::Vec2 place, float size);
  void LayGrid();
  void LayList();
  WordBoardCell* CellOf(const WordData& word, int letter) const;

  const GameController* game = nullptr;
  engine::Color color;
  std::map<WordData::Cell, engine::Ref<WordBoardCell>> cells;  // of a list: word and letter
};

}  // namespace vym::WordConnect
