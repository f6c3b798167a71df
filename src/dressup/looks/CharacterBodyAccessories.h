#pragma once

#include <string>

#include "engine/tree/Component.h"
#include "engine/tree/Node.h"

namespace vym {

// Pieces of a scene that belong to one outfit each, a train or a sword: a child of `accessoryParent` with the
// outfit's drawn name is shown only with it.
class CharacterBodyAccessories : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterBodyAccessories, engine::Component>& it);

  void ChooseDressAccessory(const std::string& outfit) const;

 private:
  engine::Ref<engine::Node> accessoryParent;
};

}  // namespace vym
