#include "dressup/avatar/CharacterSkinUIManager.h"

#include "analytics/events/OutfitEvents.h"
#include "dressup/looks/CharacterVariants.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "ui/ToggleImage.h"

using namespace engine;

namespace vym {

static const OnDevice<int> lastTapped{"SkinTones_SelectedTone"};

void CharacterSkinUIManager::Describe(Description<CharacterSkinUIManager, Component>& it) {
  it.Fields(FIELD(SkinTones)).Operations(OPERATION(skinSelected));
}
REGISTER(CharacterSkinUIManager);

bool CharacterSkinUIManager::SetInfo(Character* selected) {
  character = selected;
  const auto& colors = character->node->Need<CharacterVariants>()->BodyColors();
  for (size_t i = 0; i < SkinTones.size(); ++i) {
    SkinTones[i]->node->SetActive(i < colors.size());
    if (i < colors.size()) SkinTones[i]->node->Find("color")->Get<Image>()->SetColor(ReadColor(colors[i]));
  }
  ShowTiles();
  return colors.size() > 1;
}

void CharacterSkinUIManager::ShowTiles() const {
  int chosen = character->node->Need<CharacterVariants>()->AvatarBody() - 1;
  for (size_t i = 0; i < SkinTones.size(); ++i) {
    SkinTones[i]->ToggleImageTo(int(i) == chosen);
    SkinTones[i]->node->Find("check")->SetActive(int(i) == chosen);
  }
}

void CharacterSkinUIManager::skinSelected(int index) {
  character->node->Need<CharacterVariants>()->ChangeDefaultVariation(index + 1);
  lastTapped = index;
  ShowTiles();
  OutfitEvents::SkinEvents("tap", "face", index);
  OutfitEvents::SkinEvents("tap", "tap_face_avatar", index);
}

}  // namespace vym
