#include "rewards/CoinFlyAnimation.h"

#include "economy/wallet/CurrencyCounter.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Letters.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

// The kinds by the names of their icons.
static const struct {
  const char* name;
  CurrencyCounter::LandingPoint& endPosition;
  CurrencyCounter::Pulse& highlight;
} counters[] = {{"coin", UpdateCoins::endPosition, UpdateCoins::ActionHighlight},
                {"diamond", UpdateDiamonds::endPosition, UpdateDiamonds::ActionHighlight},
                {"", UpdateMoves::endPosition, UpdateMoves::ActionHighlight}};

static const auto& CounterFor(const Node* icon) {
  std::string name = Letters::Lower(icon->name);
  return *std::ranges::find_if(counters,
                               [&](const auto& counter) { return name.find(counter.name) != name.npos; });
}

void CoinFlyAnimation::Describe(Description<CoinFlyAnimation, Component>& it) { it.Fields(FIELD(coin)); }
REGISTER(CoinFlyAnimation);

void CoinFlyAnimation::StartAnimation(Node* from, Node* to, Action OnComplete) {
  Node* counter = *CounterFor(coin).endPosition;
  Start(Fly(from->WorldPosition(), (counter ? counter : to)->WorldPosition(), std::move(OnComplete)));
}

void CoinFlyAnimation::Land() { CounterFor(coin).highlight->Raise(); }

// In real time: the game's may stand still.
Task CoinFlyAnimation::Fly(Vec2 start, Vec2 end, Action OnComplete) {
  constexpr int icons = 6;
  std::array<int, icons> slots{0, 1, 2, 3, 4, 5};
  Random::Shuffle(slots);
  if (auto* sounds = SoundManager::Instance()) sounds->PlayCoinSplash();
  for (int slot : slots) {
    co_await RealSeconds(0.047);
    Node* icon = Clone(coin.Get());
    icon->SetActive(true);
    icon->SetWorldPosition(start);
    activeItems.push_back(icon);
    float angle = float(slot) * 6.2831853f / icons, reach = Random::Range(60.f, 120.f);
    Vec2 out = start + Vec2{std::sin(angle), std::cos(angle)} * reach;
    Tween::Sequence(icon)
        .Append(Tween::MoveWorld(icon, out, 1 / 6.f).Eased(Ease::OutQuad))
        .Insert(1 / 3.f, Tween::MoveWorld(icon, end, 0.25f).Eased(Ease::InQuad))
        .Insert(1 / 3.f, Tween::Scale(icon, 0.8f, 0.25f))
        .OnRealTime()
        .OnComplete({this, &CoinFlyAnimation::Land});
  }
  co_await RealSeconds(0.6);
  for (const Ref<Node>& icon : activeItems) Destroy(icon.Get());
  activeItems.clear();
  if (auto* sounds = SoundManager::Instance()) sounds->PlayCoinCollectCompletion();
  if (Node* counter = *CounterFor(coin).endPosition) counter->Need<CurrencyCounter>()->PlayBlastAnim();
  co_await RealSeconds(0.5);
  OnComplete();
}

}  // namespace vym
