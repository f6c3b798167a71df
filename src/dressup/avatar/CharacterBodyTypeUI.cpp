#include "dressup/avatar/CharacterBodyTypeUI.h"

#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/WardrobeTile.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void CharacterBodyTypeUI::Describe(Description<CharacterBodyTypeUI, Component>& it) {
  it.Fields(FIELD(BodyTypeButtonList));
}
REGISTER(CharacterBodyTypeUI);

void CharacterBodyTypeUI::SetInfo(const std::vector<Ref<Character>>& bodies, int chosen) {
  for (size_t i = 0; i < BodyTypeButtonList.size(); ++i) {
    WardrobeTile* tile = BodyTypeButtonList[i];
    tile->node->SetActive(i < bodies.size());
    if (i >= bodies.size()) continue;
    tile->SetInfo(bodies[i]->node->Need<CharacterClothes>()->BodyPicture(), "");
    tile->Show(int(i) == chosen, int(i) == chosen);
  }
}

}  // namespace vym
