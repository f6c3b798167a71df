#include "minigames/words/WordBoard.h"

#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/Input.h"

using namespace engine;

namespace vym::WordConnect {

// --- A cell

void WordBoardCell::Describe(Description<WordBoardCell, Component>& it) {
  it.Fields(FIELD(letterText), FIELD(letterBackground), FIELD(blank), FIELD(coinObject), FIELD(hinted));
}
REGISTER(WordBoardCell);

void WordBoardCell::Setup(char letter, Color packColor, bool hasCoin) {
  letterText->SetText(std::string(1, letter));
  letterText->node->SetActive(false);
  letterBackground->SetColor(packColor);
  letterBackground->node->SetActive(false);
  hinted->SetActive(false);
  coinObject->SetActive(hasCoin);
}

void WordBoardCell::SetState(State next, float delay) {
  if (state == State::Found || state == next) return;
  bool wasSeen = std::exchange(state, next) != State::Blank;
  bool isFound = next == State::Found;
  coinObject->SetActive(false);
  hinted->SetActive(!isFound);
  letterBackground->node->SetActive(isFound);
  letterText->node->SetActive(true);
  letterText->SetColor(isFound ? Color() : Color{0.23f, 0.12f, 0.2f, 1});
  constexpr float seconds = 0.3f;
  for (Node* part : {isFound ? letterBackground->node : hinted.Get(), letterText->node}) {
    if (wasSeen && part == letterText->node) continue;
    Tween::KillAll(part);
    part->SetScale(0);
    Tween::Scale(part, 1, seconds).Eased(Ease::OutBack).Delayed(delay);
  }
}

// --- The board

void WordBoard::Describe(Description<WordBoard, Component>&) {}
REGISTER(WordBoard);

static constexpr float largestCell = 132, gap = 8;

void WordBoard::Setup(const GameController& its, Color packColor) {
  game = &its;
  color = packColor;
  node->DestroyChildren();
  cells.clear();
  game->Level().type == LevelData::Grid ? LayGrid() : LayList();
}

std::optional<WordData::Cell> WordBoard::Touched() const {
  for (const auto& [place, cell] : cells) {
    Vec2 away = Input::PointerIn(cell->node), half = cell->node->Size() / 2;
    if (std::abs(away.x) <= half.x && std::abs(away.y) <= half.y) return place;
  }
  return std::nullopt;
}

void WordBoard::Add(WordData::Cell cell, char letter, bool hasCoin, Vec2 place, float size) {
  auto* made = Template::Find("UI/Words/Cell").Instantiate<WordBoardCell>(node);
  made->Setup(letter, color, hasCoin);
  made->node->SetAnchoredPosition(place);
  made->node->SetScale(size / made->node->Size().x);
  cells[cell] = made;
}

void WordBoard::LayGrid() {
  const LevelData& level = game->Level();
  float columns = float(std::max(1, level.colCount)), rows = float(std::max(1, level.rowCount));
  Vec2 room = node->Size();
  float size = std::min({largestCell, room.x / columns - gap, room.y / rows - gap}), step = size + gap;
  for (const WordData& word : level.words) {
    for (int i = 0; i < word.Length(); ++i) {
      WordData::Cell cell = word.CellOf(i);
      if (cells.contains(cell)) continue;
      Vec2 place{(float(cell.col) - (columns - 1) / 2) * step, ((rows - 1) / 2 - float(cell.row)) * step};
      Add(cell, word.word[size_t(i)], game->HasCoin(word, i), place, size);
    }
  }
}

// Two columns at most; the first takes the odd word.
void WordBoard::LayList() {
  constexpr int preferredWordsPerColumn = 5, maxNumberOfColumns = 2;
  constexpr float apart = 60;
  const auto& words = game->Level().words;
  int count = std::max(1, int(words.size()));
  int columns = std::min(maxNumberOfColumns, (count + preferredWordsPerColumn - 1) / preferredWordsPerColumn);
  int rows = (count + columns - 1) / columns;
  std::vector<int> longest(size_t(columns), 1);
  int across = 0;
  for (int i = 0; i < int(words.size()); ++i) {
    auto& letters = longest[size_t(i / rows)];
    letters = std::max(letters, words[size_t(i)].Length());
  }
  for (int letters : longest) across += letters;
  Vec2 room = node->Size();
  float size = std::min({largestCell, (room.x - apart * float(columns - 1)) / float(across) - gap,
                         room.y / float(rows) - gap * 2});
  float step = size + gap;
  float left = -(step * float(across) + apart * float(columns - 1)) / 2 + step / 2;
  for (int i = 0; i < int(words.size()); ++i) {
    int column = i / rows, row = i % rows;
    float start = left;
    for (int c = 0; c < column; ++c) start += step * float(longest[size_t(c)]) + apart;
    for (int letter = 0; letter < words[size_t(i)].Length(); ++letter) {
      Vec2 place{start + step * float(letter), (float(rows - 1) / 2 - float(row)) * (step + gap)};
      Add({i, letter}, words[size_t(i)].word[size_t(letter)], words[size_t(i)].awardCoins, place, size);
    }
  }
}

WordBoardCell* WordBoard::CellOf(const WordData& word, int letter) const {
  return cells.at(game->CellOf(word, letter));
}

void WordBoard::ShowWord(const WordData& word) {
  for (int i = 0; i < word.Length(); ++i)
    CellOf(word, i)->SetState(WordBoardCell::State::Found, 0.05f * float(i));
}

void WordBoard::ShowLetterForHint(const WordData& word, int letter) {
  CellOf(word, letter)->SetState(WordBoardCell::State::Hint);
}

// Neighbours go opposite ways, across the word.
void WordBoard::ShakeWord(const WordData& word) {
  for (int i = 0; i < word.Length(); ++i) {
    float way = i % 2 ? 10 : -10;
    Node* cell = CellOf(word, i)->node;
    Tween::KillAll(cell, true);
    Tween::PunchPosition(cell, word.vertical ? Vec2{way, 0} : Vec2{0, way}, 0.25f, 3);
  }
}

}  // namespace vym::WordConnect
