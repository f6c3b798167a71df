#include "story/menus/ScrollOptionData.h"

#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "engine/tree/Node.h"
#include "story/stage/Character.h"

namespace vym {

ScrollOptionData ScrollOptionData::WornBy(const Character& character) {
  return {.character = character.node->name,
          .dress_name = character.node->Need<CharacterClothes>()->CurrentDress(),
          .hair_name = character.node->Need<CharacterHairstyles>()->CurrentHair()};
}

void ScrollOptionData::PutOn(const Character& character) const {
  if (!dress_name.empty()) character.node->Need<CharacterClothes>()->ChangeDress(dress_name);
  if (!hair_name.empty()) character.node->Need<CharacterHairstyles>()->AddHairstyle(hair_name);
}

}  // namespace vym
