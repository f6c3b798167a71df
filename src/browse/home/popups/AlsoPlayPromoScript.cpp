#include "browse/home/popups/AlsoPlayPromoScript.h"

#include "analytics/events/HomeEvents.h"
#include "browse/home/OtherGames.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void AlsoPlayPromoScript::Describe(Description<AlsoPlayPromoScript, Popup>& it) {
  it.Fields(FIELD(slots)).Operations(OPERATION(OnPlay));
}
REGISTER(AlsoPlayPromoScript);

void AlsoPlayPromoScript::Show() {
  const auto& games = OtherGames::All();
  std::vector<std::string> campaigns;
  for (size_t i = 0; i < slots.size(); ++i) {
    slots[i]->node->SetActive(i < games.size());
    if (i >= games.size()) continue;
    slots[i]->Show(i);
    campaigns.push_back(games[i].campaign);
  }
  HomeEvents::TriggerAlsoPlayRecommendationShown(fmt::format("{}", fmt::join(campaigns, ",")));
  Popup::Show();
}

// Without network it stays: the player may try again.
void AlsoPlayPromoScript::OnPlay(int slot) {
  if (!slots.at(size_t(slot) - 1)->OpenURL("also_play")) return;
  const OtherGame& game = OtherGames::All()[size_t(slot) - 1];
  HomeEvents::TriggerCrossPromotion(slot, game.address);
  HomeEvents::TriggerAlsoPlayRecommendationTap(slot, game.campaign);
  After(0.2, {this, &AlsoPlayPromoScript::Close});
}

}  // namespace vym
