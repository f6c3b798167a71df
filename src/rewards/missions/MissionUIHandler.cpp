#include "rewards/missions/MissionUIHandler.h"

#include "analytics/events/MissionEvents.h"
#include "browse/home/HUDManager.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "rewards/missions/MissionBlock.h"
#include "rewards/missions/MissionsTimerDisplay.h"
#include "state/Saved.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void MissionUIHandler::Describe(Description<MissionUIHandler, Popup>& it) {
  it.Fields(FIELD(missionsHolder)).Operations(OPERATION(Close));
}
REGISTER(MissionUIHandler);

void MissionUIHandler::ShowMissionPanel() {
  PopupManager& popups = PopupManager::Instance();
  if (popups.GetPopupOfType<MissionUIHandler>()) return;
  auto* missions = popups.Open<MissionUIHandler>("MissionsPopup");
  if (!missions) return;
  missions->Show();
  MissionEvents::MissionsOpened();
}

void MissionUIHandler::Close() {
  MissionEvents::MissionsClosed();
  Popup::Close();
}

// The bar's arrow belongs to what lies on top.
void MissionUIHandler::OnBack() {
  if (PopupManager::Instance().GetActivePopup() == this) Close();
}

void MissionUIHandler::Enabled() { HUDManager::OnHudBack->AddOnce({this, &MissionUIHandler::OnBack}); }

void MissionUIHandler::Disabled() {
  HUDManager::OnHudBack->Remove({this, &MissionUIHandler::OnBack});
  winnings.Land();
}

// --- Cards

MissionUIHandler::Shown MissionUIHandler::InPlaceOf(int tier) {
  int number = MissionHandler::GetActiveMissions(tier);
  if (const Mission* mission = MissionHandler::OnOffer(tier)) return {mission->type, number};
  if (!MissionHandler::IsCompleted(tier)) return {"Rest", number};
  for (int other = 1; other < tier; ++other) {
    if (MissionHandler::IsCompleted(other)) return {"", number};  // one card says it for all
  }
  return {"Completed", number};
}

void MissionUIHandler::EachFrame() {
  for (int tier = 1; tier <= MissionHandler::Tiers; ++tier) {
    Shown now = InPlaceOf(tier);
    if (now != shown[size_t(tier - 1)]) Replace(tier, now);
  }
}

void MissionUIHandler::Replace(int tier, const Shown& next) {
  size_t i = size_t(tier - 1);
  shown[i] = next;
  if (places[i]) Destroy(places[i]);
  places[i] = nullptr;
  if (next.card.empty()) return;
  Node* card = Template::Find("UI/Missions/" + next.card).Instantiate(missionsHolder);
  if (!card) return;
  places[i] = card;
  card->SetSiblingIndex(int(std::ranges::count_if(places.begin(), places.begin() + int(i), &Ref<Node>::Get)));
  if (auto* block = card->Get<MissionBlock>()) block->SetInfo(tier, *MissionHandler::OnOffer(tier));
  if (auto* rest = card->Get<MissionsTimerDisplay>()) rest->tier = tier;
}

// --- Coins

int MissionUIHandler::Pay(int coins, Node* from) {
  static const OnDevice<int> earned{"CoinsEarnedInMissions"};
  earned += coins;
  winnings.Win({{coins}});
  CoinFlyAnimation::StartAnimation({coins}, from);
  winnings.Land();
  return earned;
}

}  // namespace vym
