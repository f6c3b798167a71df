#pragma once

#include <vector>

#include "engine/tree/Component.h"
#include "story/stage/Character.h"

namespace vym {

class WardrobeTile;

// The hairstyles of the avatar screen. All are free.
class CharacterHairUIManager : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterHairUIManager, engine::Component>& it);
  void SetInfo(Character* selected);
  void hairSelected(int slot);  // from 0

 private:
  void ShowTiles() const;
  void PutOn();

  engine::Ref<Character> character;
  std::vector<engine::Ref<WardrobeTile>> hairSlots;
};

}  // namespace vym
