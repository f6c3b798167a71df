#include "rewards/missions/MissionBlock.h"

#include "analytics/events/MissionEvents.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "rewards/missions/MissionHandler.h"
#include "rewards/missions/MissionUIHandler.h"

using namespace engine;

namespace vym {

void MissionBlock::Describe(Description<MissionBlock, Component>& it) {
  it.Fields(FIELD(claimButton), FIELD(worth), FIELD(claimed)).Operations(OPERATION(ClaimReward));
}

void MissionBlock::SetInfo(int inTier, const Mission& shown) {
  tier = inTier;
  mission = &shown;
  for (const Ref<PriceTag>& tag : {claimed, worth}) tag->Show({MissionHandler::CoinsFor(tier)});
  ShowClaim();
}

void MissionBlock::ShowClaim() {
  claimButton->SetActive(IsMet());
  worth->node->SetActive(!IsMet());
}

bool MissionBlock::IsOver() const { return MissionHandler::OnOffer(tier) != mission; }

void MissionBlock::ClaimReward() {
  if (IsOver() || !IsMet()) return;
  int coins = MissionHandler::CoinsFor(tier);
  MissionEvents::CoinsEarnedByMissions(coins);
  Tell("claim", choosenOption);
  MissionHandler::Advance(tier);
  node->GetAbove<MissionUIHandler>()->Pay(coins, claimButton);
}

void MissionBlock::Tell(const std::string& action, int choice) const {
  MissionEvents::MissionFirebaseEvents(action, {.type = mission->type,
                                                .chapter = mission->Where(),
                                                .number = MissionHandler::GetActiveMissions(tier) + 1,
                                                .tier = tier,
                                                .coins = MissionHandler::CoinsFor(tier),
                                                .choice = choice,
                                                .dress = mission->dress,
                                                .outfits = mission->type == "dress" ? mission->amount : 0});
}

}  // namespace vym
