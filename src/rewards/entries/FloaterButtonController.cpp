#include "rewards/entries/FloaterButtonController.h"

#include "analytics/events/HomeEvents.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/app/Enums.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/hub/RewardsBanner.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

const OnDevice<bool> FloaterButtonController::ShouldUpdateFloater{"HasUpdatedFloater", true};

void FloaterButtonController::Describe(Description<FloaterButtonController, Component>& it) {
  it.Fields(FIELD(creatives)).Operations(OPERATION(OpenOffer));
}
REGISTER(FloaterButtonController);

void FloaterButtonController::UpdateFloaterMiniGame() {
  Type shown = GetNextMiniGame();
  std::string name = Letters::Lower(Enums<Type>::Name(shown));
  for (Node* creative : creatives->Children()) creative->SetActive(creative->name == name);
  auto* banner = creatives->GetBelow<RewardsBanner>();
  if (const RewardGame* game = RewardGame::Of(shown); game && banner) banner->SetInfo(*game);
  G::CurrentMiniGameName = G::CurrentFloaterCreativeName = name;
  if (!ShouldUpdateFloater) return;
  ShouldUpdateFloater = false;
  HomeEvents::TriggerScreenEvents();
}

FloaterButtonController::Type FloaterButtonController::GetNextMiniGame() {
  return DynamicConstants::rewardOrder().order.empty() ? Type::ODD_MAN_OUT : Type::ALL_ACCESS_PASS;
}

void FloaterButtonController::OpenOffer() {
  G::FloaterCreative = *G::CurrentFloaterCreativeName;
  UnlockOffers::OnUpsellAllAccessIAP("floater_home");
}

}  // namespace vym
