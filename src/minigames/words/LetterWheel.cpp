#include "minigames/words/LetterWheel.h"

#include <cmath>
#include <numbers>

#include "engine/app/Contains.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/Input.h"

using namespace engine;

namespace vym::WordConnect {

// --- A letter

void LetterUI::Describe(Description<LetterUI, Component>& it) {
  it.Fields(FIELD(letterText), FIELD(selectedIndicator));
}
REGISTER(LetterUI);

const std::string& LetterUI::Text() const { return letterText->Text(); }

void LetterUI::Setup(char letter, Color color) {
  letterText->SetText(std::string(1, letter));
  selectedIndicator->SetColor(color);
  selectedIndicator->node->SetActive(false);
}

void LetterUI::Choose(bool on) {
  Node* ground = selectedIndicator->node;
  ground->SetActive(on);
  letterText->SetColor(on ? Color() : Color{0.23f, 0.12f, 0.2f, 1});
  if (!on) return;
  ground->SetScale(0.4f);
  Tween::Scale(ground, 1, 0.16f).Eased(Ease::OutBack);
}

// --- The wheel

void LetterWheel::Describe(Description<LetterWheel, Component>& it) {
  it.Fields(FIELD(letters), FIELD(lines), FIELD(selectThreshold));
}
REGISTER(LetterWheel);

void LetterWheel::Setup(const std::string& word, Color packColor) {
  Forget();
  letters->DestroyChildren();
  letterUIs.clear();
  color = packColor;
  float size = word.size() > 5 ? 0.86f : 1;  // more of them have less room
  for (char letter : word) {
    auto* made = Template::Find("UI/Words/WheelLetter").Instantiate<LetterUI>(letters);
    made->Setup(letter, color);
    made->node->SetScale(size);
    letterUIs.push_back(made);
  }
  isAnimatingLetters = false;
  Scramble(false);
}

// The first at the top, the others against the clock.
std::vector<Vec2> LetterWheel::GetLetterPositions() const {
  std::vector<Vec2> positions;
  Vec2 size = letters->Size();
  float radius = std::min(size.x, size.y) / 2;
  for (size_t i = 0; i < letterUIs.size(); ++i) {
    float angle = 2 * std::numbers::pi_v<float> * float(i) / float(letterUIs.size());
    positions.push_back({-radius * std::sin(angle), radius * std::cos(angle)});
  }
  return positions;
}

bool LetterWheel::Scramble(bool animate) {
  if (isSelecting || isAnimatingLetters || letterUIs.empty()) return false;
  std::vector<Vec2> positions = GetLetterPositions();
  Random::Shuffle(positions);
  Vec2 first = letterUIs[0]->node->AnchoredPosition() - positions[0];
  if (positions.size() > 1 && std::hypot(first.x, first.y) < 1) {
    std::swap(positions[0], positions[size_t(Random::Range(1, int(positions.size())))]);
  }
  constexpr float seconds = 0.35f;
  for (size_t i = 0; i < positions.size(); ++i) {
    Tween::Move(letterUIs[i]->node, positions[i], animate ? seconds : 0).Eased(Ease::OutCubic);
    if (!animate) letterUIs[i]->node->SetAnchoredPosition(positions[i]);
  }
  isAnimatingLetters = animate;
  if (animate) After(seconds, {this, &LetterWheel::EndScramble});
  return true;
}

// --- Drawing through them

void LetterWheel::Pressed(const Pointer&) {
  isSelecting = true;
  Draw();
}

void LetterWheel::EachFrame() {
  if (isSelecting) Draw();
}

// Letters that move have to stand still first.
void LetterWheel::Draw() {
  if (isAnimatingLetters) return;
  Vec2 finger = Input::PointerIn(letters);
  for (const auto& letter : letterUIs) {
    Vec2 way = letter->node->AnchoredPosition() - finger;
    bool isTouched = std::hypot(way.x, way.y) <= selectThreshold;
    if (isTouched && !Contains(selectedLetterUIs, letter)) Select(letter);
  }
  ShowLine(&finger);
}

void LetterWheel::Select(LetterUI* letter) {
  selectedLetterUIs.push_back(letter);
  letter->Choose(true);
  // A step higher with each letter.
  size_t tone = std::min<size_t>(selectedLetterUIs.size(), 8);
  node->Need<AudioSource>()->PlayOneShot(Sound::FromPath(fmt::format("Sounds/Hit{}", tone)), 0.6f);
  OnSelectedLettersUpdated(GetSelectedWord());
}

std::string LetterWheel::GetSelectedWord() const {
  std::string word;
  for (const auto& letter : selectedLetterUIs) word += letter->Text();
  return word;
}

// From letter to letter; the last piece follows the finger once that is away from its letter.
void LetterWheel::ShowLine(const Vec2* finger) {
  std::vector<Vec2> points;
  for (const auto& letter : selectedLetterUIs) points.push_back(letter->node->AnchoredPosition());
  if (finger && !points.empty()) {
    Vec2 way = *finger - points.back();
    if (std::hypot(way.x, way.y) > selectThreshold) points.push_back(*finger);
  }
  size_t needed = points.empty() ? 0 : points.size() - 1;
  while (segments.size() < needed) {
    Node* segment = Template::Find("UI/Words/WheelLine").Instantiate(lines);
    segment->Need<Image>()->SetColor(color);
    segments.push_back(segment);
  }
  for (size_t i = 0; i < segments.size(); ++i) {
    segments[i]->SetActive(i < needed);
    if (i >= needed) continue;
    Vec2 way = points[i + 1] - points[i];
    constexpr float ends = 36;  // round ones, which lie below the letters
    segments[i]->SetAnchoredPosition(points[i]);
    segments[i]->SetRotation(std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
    segments[i]->SetSizeDelta({std::hypot(way.x, way.y) + ends, ends});
  }
}

void LetterWheel::Released(const Pointer&) {
  std::string word = GetSelectedWord();
  Forget();
  if (!word.empty()) OnWordSelected(word);
}

void LetterWheel::Forget() {
  isSelecting = false;
  for (const auto& letter : selectedLetterUIs) {
    if (letter) letter->Choose(false);
  }
  selectedLetterUIs.clear();
  for (const auto& segment : segments) Destroy(segment);
  segments.clear();
}

}  // namespace vym::WordConnect
