#include "dressup/looks/DressingRoom.h"

#include <algorithm>

#include "engine/app/Screen.h"
#include "engine/motion/Tween.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "story/stage/Character.h"
#include "story/stage/CharacterManagement.h"
#include "story/stage/Figure.h"
#include "story/stage/MoveScale.h"

using namespace engine;

namespace vym {

namespace {
constexpr float stageHeight = 8;  // units of the stage from the lower edge of the screen to the upper one
// Of a figure whose scale is 1: how high its hair reaches, and how wide it is with one arm raised.
constexpr float hair = 9.7f, width = 9.4f;
constexpr float air = 1.85f;  // above the hair, in its picture
// By view: the lowest of it that is seen, and its largest scale.
struct Framing {
  float lowest, largest;
};
constexpr Framing framings[] = {{-3, 0.36f}, {0, 0.44f}, {-9, 0.36f}, {-7, 0.44f}};
constexpr float barHeight = 0.08f;  // of the screen, with what the player has
constexpr float left = 0.35f;       // of the middle: the raised hand needs room too
}  // namespace

void DressingRoom::Enter(Character* character, const Node* tray, View view, float seconds) {
  const Framing& framing = framings[size_t(view)];
  Vec2 screen = Screen::Size();
  float lower = stageHeight * (view == View::Last ? -0.5f : tray->WorldRect().Max().y / screen.y - 0.5f);
  float upper = stageHeight * (0.5f - barHeight), across = stageHeight * screen.x / screen.y;
  character->node->SetActive(true);
  float top = hair;
  if (auto* figure = character->node->GetBelow<Figure>()) {
    figure->SetSpeaking(true);
    top = std::max(hair, figure->Top() - air);  // some wear towers
  }
  float size = std::min({framing.largest, (upper - lower) / (top - framing.lowest), across / width});
  // They turn around before they come, not on the way, and walk the way they look.
  Vec2 scale = character->node->Scale(), place = character->node->LocalPosition();
  character->node->SetScale({-std::abs(scale.x), scale.y});
  if (place.x > across / 2) character->node->SetLocalPosition({-place.x, place.y});
  float middle = GameConstants::GetDressupOptionPosition().x;
  Affine stage = character->node->Parent()->World().Inverse();  // it makes people smaller on long phones
  character->node->GetOrAdd<MoveScale>()->characterTweenOverTime(
      stage * Vec2{middle - left, lower - framing.lowest * size}, Vec2{-size, size} * stage.Scale().y,
      seconds);
}

Task DressingRoom::TurnAround(Ref<Character> character, Action change) {
  // Also when it is stopped on the way.
  struct FacesUs {
    Ref<Node> figure;
    ~FacesUs() {
      if (figure) figure->SetTurn(0);
    }
  } last{character->node->GetBelow<Figure>(Hidden::Too)->node};
  Node* figure = last.figure;
  co_await Tween::Turn(figure, 90, 0.12f).Eased(Ease::InSine);
  change();
  figure->SetTurn(-90);
  co_await Tween::Turn(figure, 0, 0.4f).Eased(Ease::OutBack);
}

void DressingRoom::Leave() {
  if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
}

}  // namespace vym
