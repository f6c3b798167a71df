#include "rewards/pet/ProgressiveRewardsPopupFTUE.h"

#include "analytics/events/PetEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "rewards/pet/PetFigure.h"
#include "rewards/pet/PetJar.h"
#include "rewards/pet/PrizePetManager.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void ProgressiveRewardsPopupFTUE::Describe(Description<ProgressiveRewardsPopupFTUE, PetPopup>& it) {
  it.Fields(FIELD(petTextName)).Operations(OPERATION(ClosePopup));
}
REGISTER(ProgressiveRewardsPopupFTUE);

void ProgressiveRewardsPopupFTUE::Fill() {
  auto* who = PrizePetManager::GetPetForStory(GameConstants::currentStoryNumber);
  if (who) petTextName->SetText(who->DisplayName());
  pet->Show(std::max(PetJar::Percent(), 1));
  PetEvents::ProgressiveRewardsEvents("shown", 0, 0, "ftue");
}

void ProgressiveRewardsPopupFTUE::Leave(const std::string& button) {
  CloseThis();
  PetEvents::ProgressiveRewardsEvents("tap", 0, 0, "ftue", button);
}

}  // namespace vym
