#pragma once

#include <vector>

#include "engine/tree/Component.h"
#include "story/stage/Character.h"

namespace vym {

class ToggleImage;

// The tones of skin of the avatar screen.
class CharacterSkinUIManager : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterSkinUIManager, engine::Component>& it);
  // Says whether there is a choice.
  bool SetInfo(Character* selected);
  void skinSelected(int index);  // from 0

 private:
  void ShowTiles() const;

  engine::Ref<Character> character;
  std::vector<engine::Ref<ToggleImage>> SkinTones;
};

}  // namespace vym
