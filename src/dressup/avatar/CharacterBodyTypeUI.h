#pragma once

#include <vector>

#include "engine/tree/Component.h"
#include "story/stage/Character.h"

namespace vym {

class WardrobeTile;

// The bodies of the avatar screen, for a character that the scene has in several.
class CharacterBodyTypeUI : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterBodyTypeUI, engine::Component>& it);
  void SetInfo(const std::vector<engine::Ref<Character>>& bodies, int chosen);

 private:
  std::vector<engine::Ref<WardrobeTile>> BodyTypeButtonList;
};

}  // namespace vym
