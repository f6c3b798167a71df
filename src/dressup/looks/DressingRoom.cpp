#include "dressup/looks/DressingRoom.h"

#include <algorithm>

#include "engine/app/Screen.h"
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
// Of a figure whose scale is 1: from the waist, which the tray hides, to the hair; and how wide it is with
// one arm raised.
constexpr float height = 9.9f, width = 9.4f, largest = 0.44f;
constexpr float barHeight = 0.08f;  // of the screen, with what the player has
constexpr float left = 0.35f;       // of the middle: the raised hand needs room too
}  // namespace

void DressingRoom::Enter(Character* character, const Node* tray, float seconds) {
  Vec2 screen = Screen::Size();
  float waist = stageHeight * (tray->WorldRect().Max().y / screen.y - 0.5f);
  float hair = stageHeight * (0.5f - barHeight), across = stageHeight * screen.x / screen.y;
  float size = std::min({largest, (hair - waist) / height, across / width});
  character->node->SetActive(true);
  if (auto* figure = character->node->GetBelow<Figure>()) figure->SetSpeaking(true);
  float middle = GameConstants::GetDressupOptionPosition().x;
  character->node->GetOrAdd<MoveScale>()->characterTweenOverTime({middle - left, waist}, {-size, size},
                                                                 seconds);
}

void DressingRoom::Leave() {
  if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
}

}  // namespace vym
