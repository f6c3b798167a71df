#include "economy/wallet/CoinFlyAnimation.h"

#include "economy/wallet/CurrencyCounter.h"
#include "economy/wallet/PriceTag.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

void CoinFlyAnimation::Describe(Description<CoinFlyAnimation, Component>& it) { it.Fields(FIELD(coin)); }
REGISTER(CoinFlyAnimation);

void CoinFlyAnimation::StartAnimation(const Price& reward, Node* from, Action then) {
  if (reward.amount <= 0) return then();
  Node* screen = from;
  while (screen->Parent() && !screen->Parent()->Get<Canvas>()) screen = screen->Parent();
  auto* flight = Template::Find("Effects/Flight").Instantiate<CoinFlyAnimation>(screen);
  flight->currency = reward.currency;
  flight->coin->SetSprite(PriceTag::Sign(reward.currency));
  flight->Start(flight->Fly(from->WorldPosition(), std::move(then)));
  Destroy(flight->node, 2);  // it takes 1.2, its sparkles a little more
}

void CoinFlyAnimation::Send(Vec2 start, Vec2 end, float angle) {
  constexpr float out = 1 / 6.f, rest = 0.09f, flight = 0.2f;  // seconds
  Node* icon = Clone(coin->node);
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
                     CurrencyCounter::Highlight(currency);
                   }});
}

// In real time: the game's may stand still.
Task CoinFlyAnimation::Fly(Vec2 start, Action then) {
  constexpr int icons = 6;
  const Component* counter = CurrencyCounter::Newest(currency);
  Vec2 end = (counter ? counter : this)->node->WorldPosition();
  std::array<int, icons> slots{0, 1, 2, 3, 4, 5};
  Random::Shuffle(slots);
  if (Node* burst = Template::Find("SourceBlastEffect").Instantiate(node)) burst->SetWorldPosition(start);
  if (auto* sounds = SoundManager::Instance()) sounds->PlayCoinSplash();
  for (int slot : slots) {
    co_await RealSeconds(0.047);
    Send(start, end, float(slot) * 6.2831853f / icons);
  }
  co_await RealSeconds(0.46);
  if (auto* sounds = SoundManager::Instance()) sounds->PlayCoinCollectCompletion();
  if (auto* counter = CurrencyCounter::Newest(currency)) counter->PlayBlastAnim();
  co_await RealSeconds(0.5);
  then();
}

}  // namespace vym
