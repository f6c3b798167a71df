/*
 * Opens the tray with the command's settings, after settling which hairstyle it starts from. That
 * must come before Open, which is handed DefaultHairStyleName.
 */
#include "dressup/commands/ShowCharacterDressup.h"

#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/trays/DressupManager.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "story/lines/ScreenId.h"

using namespace engine;

namespace vym {

void ShowCharacterDressup::Describe(Description<ShowCharacterDressup, flow::Command>& it) {
  it.Fields(FIELD(character), FIELD(mcDressNumber), FIELD(EnableHair), FIELD(isMale), FIELD(costIndex),
            FIELD(dressupTags), FIELD(DefaultDressName), FIELD(DefaultHairStyleName), FIELD(ContinueHair));
}
REGISTER(ShowCharacterDressup);

void ShowCharacterDressup::OnEnter() {
  GameConstants::screen_id = ScreenId(*this);
  // Stays null without ContinueHair, or if the character has no CharacterHairstyles; the script's
  // DefaultHairStyleName then holds.
  auto* hair = ContinueHair ? character->GetClone()->node->Get<CharacterHairstyles>() : nullptr;
  // What the player has chosen in a tray has its own place there.
  bool isChosen = hair && hair->CurrentHair() == hair->GetOtherHairStyle(hair->TrayHair() - 1);
  // TrayHair counts from 1: at 3 the hair worn is compared with GetOtherHairStyle(2). If they are
  // equal, the script's name is kept; if not, the hair worn replaces it.
  if (hair && !isChosen) DefaultHairStyleName = hair->CurrentHair();
  DressupManager::Open({.character = character,
                        .mcDressNumber = mcDressNumber,
                        .EnableHair = EnableHair,
                        .isMale = isMale,
                        .costIndex = costIndex,
                        .dressupTags = dressupTags,
                        .DefaultDressName = DefaultDressName,
                        .DefaultHairStyleName = DefaultHairStyleName});
  Continue();
}

}  // namespace vym
