#include "dressup/avatar/CharacterHairUIManager.h"

#include "analytics/events/OutfitEvents.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/looks/DressHairFlipConfig.h"
#include "dressup/looks/WardrobeTile.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void CharacterHairUIManager::Describe(Description<CharacterHairUIManager, Component>& it) {
  it.Fields(FIELD(hairSlots)).Operations(OPERATION(hairSelected));
}
REGISTER(CharacterHairUIManager);

void CharacterHairUIManager::SetInfo(Character* selected) {
  character = selected;
  auto* hairstyles = character->node->Need<CharacterHairstyles>();
  for (size_t slot = 0; slot < hairSlots.size(); ++slot) {
    std::string style = hairstyles->GetHairStyle(int(slot));
    hairSlots[slot]->node->SetActive(!style.empty());
    hairSlots[slot]->SetInfo(hairstyles->Icon(style), "", DressHairFlipConfig::Current().FlipHair);
  }
  ShowTiles();
}

void CharacterHairUIManager::ShowTiles() const {
  int chosen = character->node->Need<CharacterHairstyles>()->AvatarHair() - 1;
  for (size_t slot = 0; slot < hairSlots.size(); ++slot) {
    hairSlots[slot]->Show(int(slot) == chosen, int(slot) == chosen);
  }
}

void CharacterHairUIManager::PutOn() {
  auto* hairstyles = character->node->Need<CharacterHairstyles>();
  hairstyles->SelectDefaultHairStyle(hairstyles->AvatarHair());
}

void CharacterHairUIManager::hairSelected(int slot) {
  auto* hairstyles = character->node->Need<CharacterHairstyles>();
  if (hairstyles->GetHairStyle(slot).empty()) return;
  hairstyles->AvatarHair() = slot + 1;
  ShowTiles();
  node->GetAbove<SelectionUIScript>()->TryOn({this, &CharacterHairUIManager::PutOn});
  OutfitEvents::HairEvents("tap", "hair", slot);
  OutfitEvents::HairEvents("tap", "tap_hair_avatar", slot);
}

}  // namespace vym
