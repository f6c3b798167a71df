#include "economy/wallet/CurrencyCounter.h"

#include "analytics/VymFireBaseHelper.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "state/ProgressionData.h"
#include "ui/MathUtil.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void CurrencyCounter::Describe(Description<CurrencyCounter, Component>&) {}
void UpdateCoins::Describe(Description<UpdateCoins, CurrencyCounter>&) {}
void UpdateDiamonds::Describe(Description<UpdateDiamonds, CurrencyCounter>&) {}
void UpdateMoves::Describe(Description<UpdateMoves, CurrencyCounter>&) {}
REGISTER(UpdateCoins);
REGISTER(UpdateDiamonds);
REGISTER(UpdateMoves);

void CurrencyCounter::Enabled() {
  counting.Kill();  // from nothing, when a reward landed before it was seen
  Write(Landed());
  changed->Add({this, &CurrencyCounter::UpdateValue});
  ProgressionData::OnProgressionDataUpdated->Add({this, &CurrencyCounter::UpdateValue});
  TextLocalization::LocalizationChanged->Add({this, &CurrencyCounter::UpdateValue});
}

void CurrencyCounter::Disabled() {
  changed->Remove({this, &CurrencyCounter::UpdateValue});
  ProgressionData::OnProgressionDataUpdated->Remove({this, &CurrencyCounter::UpdateValue});
  TextLocalization::LocalizationChanged->Remove({this, &CurrencyCounter::UpdateValue});
}

std::vector<CurrencyCounter*> CurrencyCounter::Of(Reward::Type currency) {
  auto counters = Scenes::FindAll<CurrencyCounter>();
  std::erase_if(counters, [=](const CurrencyCounter* counter) { return counter->currency != currency; });
  return counters;
}

// What the store covered comes back at one time: then a popup's lies above the others.
CurrencyCounter* CurrencyCounter::Newest(Reward::Type currency) {
  CurrencyCounter* newest = nullptr;
  for (auto* counter : Of(currency)) {
    if (!newest || counter->RunningSince() >= newest->RunningSince()) newest = counter;
  }
  return newest;
}

int CurrencyCounter::Landed() const {
  return std::max(0, StoreConstants::BalanceOf(currency) - (*heldBack)[currency]);
}

void CurrencyCounter::HoldBack(const Price& reward) { (*heldBack)[reward.currency] += reward.amount; }

void CurrencyCounter::LetGo(const Price& reward) {
  (*heldBack)[reward.currency] -= reward.amount;
  for (auto* counter : Of(reward.currency)) counter->ShowBalance();
}

void CurrencyCounter::ShowBalance() {
  constexpr float flight = 0.6f, sum = 0.5f;  // seconds
  int balance = Landed();
  if (counting.IsPlaying() && balance == target) return;
  counting.Kill();
  target = balance;
  if (balance <= written) return Write(balance);
  counting = Tween::Count(this, written, balance, sum, {this, &CurrencyCounter::Write});
  counting.Delayed(flight).OnRealTime();
}

void CurrencyCounter::Write(int amount) {
  written = amount;
  Ref<Label> text = node->GetBelow<Label>(Hidden::Too);
  text->SetText(MathUtil::FormatCompactNumber(amount));
}

void CurrencyCounter::Highlight(Reward::Type currency) {
  for (auto* counter : Of(currency)) {
    Tween::KillAll(counter->node);
    counter->node->SetScale(1);
    Tween::Scale(counter->node, 1.1f, 0.06f).BackAndForth(2).OnRealTime();
  }
}

void CurrencyCounter::PlayBlastAnim() {
  ShowBalance();
  Node* effect = Template::Find("Effects/Burst").Instantiate(node);
  if (effect) Destroy(effect, 2);
}

void UpdateCoins::UpdateValue() {
  ShowBalance();
  VymFireBaseHelper::UserProperty("total_coins_earned", GameConstants::TotalCoinsEarned);
  VymFireBaseHelper::UserProperty("total_coins_balance", StoreConstants::totalCoins);
}

void UpdateDiamonds::UpdateValue() {
  ShowBalance();
  VymFireBaseHelper::UserProperty("total_diamonds_balance", StoreConstants::totalDiamonds);
}

}  // namespace vym
