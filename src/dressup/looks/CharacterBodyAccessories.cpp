#include "dressup/looks/CharacterBodyAccessories.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void CharacterBodyAccessories::Describe(Description<CharacterBodyAccessories, Component>& it) {
  it.Fields(FIELD(accessoryParent));
}
REGISTER(CharacterBodyAccessories);

void CharacterBodyAccessories::ChooseDressAccessory(const std::string& outfit) const {
  if (!accessoryParent) return;
  for (Node* piece : accessoryParent->Children()) piece->SetActive(piece->name == outfit);
}

}  // namespace vym
