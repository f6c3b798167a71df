#include "dressup/commands/ShowCharacterDressup.h"

#include "dressup/trays/DressupManager.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "story/lines/ScreenId.h"

using namespace engine;

namespace vym {

void ShowCharacterDressup::Describe(Description<ShowCharacterDressup, flow::Command>& it) {
  it.Fields(FIELD(character), FIELD(mcDressNumber), FIELD(EnableHair), FIELD(costIndex), FIELD(dressupTags),
            FIELD(DefaultDressName));
}
REGISTER(ShowCharacterDressup);

void ShowCharacterDressup::OnEnter() {
  GameConstants::screen_id = ScreenId(*this);
  DressupManager::Open({.character = character,
                        .mcDressNumber = mcDressNumber,
                        .EnableHair = EnableHair,
                        .costIndex = costIndex,
                        .dressupTags = dressupTags,
                        .DefaultDressName = DefaultDressName});
  Continue();
}

}  // namespace vym
