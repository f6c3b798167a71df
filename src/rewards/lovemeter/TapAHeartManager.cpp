#include "rewards/lovemeter/TapAHeartManager.h"

#include "engine/app/Random.h"
#include "engine/motion/Animation.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "rewards/lovemeter/Companion.h"

using namespace engine;

namespace vym {

void TapAHeartManager::Describe(Description<TapAHeartManager, Component>& it) {
  it.Fields(FIELD(heartMask), FIELD(ring), FIELD(HeartContainer), FIELD(heart), FIELD(scores),
            FIELD(NearCompanionPortrait), FIELD(pieces), FIELD(stream), FIELD(burst), FIELD(companions));
}
REGISTER(TapAHeartManager);

void TapAHeartManager::OnTap(float full, int coins) {
  HeartContainer->Play("HeartAnimation");
  pieces->Play();
  // The fuller it is, the more flies up between the two.
  if (!stream->IsAlive()) stream->Play();
  stream->SetRate(1 + 9 * full);
  Tween::KillAll(heartMask);
  Tween::Fill(heartMask, full, 0.18f).Eased(Ease::OutBack);
  // Air that is pushed away.
  Tween::KillAll(ring);
  Tween::KillAll(ring->node);
  ring->node->SetScale(0.95f);
  ring->SetAlpha(0.6f);
  Tween::Scale(ring->node, 1.5f, 0.45f).Eased(Ease::OutCubic);
  Tween::Fade(ring, 0, 0.45f);
  // A tune that climbs with it.
  constexpr int tones = 8;
  int tone = std::min(tones, 1 + int(full * (tones - 2)) + taps++ % 2);
  node->Need<AudioSource>()->PlayOneShot(Sound::FromPath(fmt::format("Sounds/Hit{}", tone)), 0.8f);
  for (const Ref<Companion>& companion : companions) {
    companion->GoTo(true);
    companion->Feel(full);
  }
  if (coins == 0) return;
  Node* score = Template::Find("UI/Rewards/TapScore").Instantiate(scores);
  score->GetBelow<Label>()->SetText(fmt::format("+{}", coins));
  score->SetLocalPosition({Random::Range(-70.f, 70.f), 0});
  score->SetRotation(Random::Range(-9.f, 9.f));
  Tween::MoveLocal(score, score->LocalPosition() + Vec2{0, 190}, 0.7f).Eased(Ease::OutCubic);
  Tween::Fade(score->Need<CanvasGroup>(), 0, 0.25f).Delayed(0.45f);
  Destroy(score, 0.75f);
}

void TapAHeartManager::Rest() {
  for (const Ref<Companion>& companion : companions) companion->GoTo(false);
}

void TapAHeartManager::OnGameComplete(bool isWin) {
  stream->Stop();
  Tween::Scale(heart, isWin ? 1.35f : 0.6f, 0.3f).Eased(isWin ? Ease::OutBack : Ease::InBack);
  Tween::Fade(heart->Need<CanvasGroup>(), 0, 0.12f).Delayed(isWin ? 0.26f : 0.2f);
  node->Need<AudioSource>()->PlayOneShot(Sound::FromPath("Sounds/Win"));
  for (const Ref<Companion>& companion : companions) {
    companion->SetNearCompanion();
    companion->Feel(isWin ? 1 : 0.7f);
  }
  if (!isWin) return;
  burst->Play();
  NearCompanionPortrait->SetActive(true);
  NearCompanionPortrait->SetScale(0.2f);
  Tween::Scale(NearCompanionPortrait, 1, 0.6f).Eased(Ease::OutBack).Delayed(0.25f);
}

}  // namespace vym
