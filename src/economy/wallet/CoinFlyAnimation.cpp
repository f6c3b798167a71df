#include "economy/wallet/CoinFlyAnimation.h"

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

// Flights may overlap: each has icons and an end of its own.
void CoinFlyAnimation::StartAnimation(Node* from, Node* to, Action OnComplete) {
  Node* counter = *CounterFor(coin).endPosition;
  Start(Fly(from->WorldPosition(), (counter ? counter : to)->WorldPosition(), std::move(OnComplete)));
}

void CoinFlyAnimation::Land() { CounterFor(coin).highlight->Raise(); }

void CoinFlyAnimation::Send(Vec2 start, Vec2 end, float angle) {
  constexpr float out = 1 / 6.f, rest = 0.09f, flight = 0.2f;  // seconds
  Node* icon = Clone(coin.Get());
  icon->SetActive(true);
  icon->SetWorldPosition(start);
  Vec2 aside = start + Vec2{std::sin(angle), std::cos(angle)} * Random::Range(60.f, 120.f);
  Tween::Sequence(icon)
      .Append(Tween::MoveWorld(icon, aside, out).Eased(Ease::OutQuad))
      .Insert(out + rest, Tween::MoveWorld(icon, end, flight).Eased(Ease::InQuad))
      .Insert(out + rest, Tween::Scale(icon, 0.8f, flight))
      .OnRealTime()
      .OnComplete({this, [this, icon = Ref<Node>(icon)] {
                     Destroy(icon.Get());
                     Land();
                   }});
}

// In real time: the game's may stand still.
Task CoinFlyAnimation::Fly(Vec2 start, Vec2 end, Action OnComplete) {
  constexpr int icons = 6;
  std::array<int, icons> slots{0, 1, 2, 3, 4, 5};
  Random::Shuffle(slots);
  node->MoveToLast();
  if (Node* burst = Template::Find("SourceBlastEffect").Instantiate(node)) {
    burst->SetWorldPosition(start);
    Destroy(burst, 2);
  }
  if (auto* sounds = SoundManager::Instance()) sounds->PlayCoinSplash();
  for (int slot : slots) {
    co_await RealSeconds(0.047);
    Send(start, end, float(slot) * 6.2831853f / icons);
  }
  co_await RealSeconds(0.46);
  if (auto* sounds = SoundManager::Instance()) sounds->PlayCoinCollectCompletion();
  if (Node* counter = *CounterFor(coin).endPosition) counter->Need<CurrencyCounter>()->PlayBlastAnim();
  co_await RealSeconds(0.5);
  OnComplete();
}

}  // namespace vym
