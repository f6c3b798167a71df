#include "dressup/looks/CharacterAccessories.h"

#include "engine/template/Describe.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

void CharacterAccessories::Describe(Description<CharacterAccessories, Component>& it) {}
REGISTER(CharacterAccessories);

void CharacterAccessories::AddAccessory(int order, const std::string& accessoryName) {
  if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) figure->PutOnHead(size_t(order), accessoryName);
}

void CharacterAccessories::RemoveAllAccessories() {
  for (int order = 0; order < Places; ++order) RemoveAccessory(order);
}

void CharacterAccessories::chooseDressAccessory(const CastList::Member& member, const std::string& outfit) {
  auto own = member.accessoryOf.find(outfit);
  AddAccessory(Places - 1, own == member.accessoryOf.end() ? "" : own->second);
}

}  // namespace vym
