#include "browse/home/popups/AlsoPlayPromoScript.h"

#include "analytics/events/HomeEvents.h"
#include "browse/home/PromoImageHead.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void AlsoPlayPromoScript::Describe(Description<AlsoPlayPromoScript, Popup>& it) {
  it.Fields(FIELD(slots)).Operations(OPERATION(OnPlay));
}
REGISTER(AlsoPlayPromoScript);

void AlsoPlayPromoScript::Show() {
  const auto& games = *FetchAlsoPlay::slots;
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
  const PromoImageHead& promo = *slots.at(size_t(slot) - 1);
  if (!promo.OpenURL("also_play")) return;
  HomeEvents::TriggerCrossPromotion(slot, promo.Game().clickURL);
  HomeEvents::TriggerAlsoPlayRecommendationTap(slot, promo.Game().campaign);
  After(0.2, {this, &AlsoPlayPromoScript::Close});
}

}  // namespace vym
