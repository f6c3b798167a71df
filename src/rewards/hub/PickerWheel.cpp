#include "rewards/hub/PickerWheel.h"

#include "economy/wallet/PriceTag.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/app/Random.h"
#include "engine/motion/Animation.h"
#include "engine/motion/Particles.h"
#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "state/Saved.h"
#include "ui/SoundManager.h"
#include "ui/ToggleImage.h"

using namespace engine;

namespace vym {

static const OnDevice<int> PickerWheelLastIndex{"PickerWheelLastIndex", -1};

void PickerWheel::Describe(Description<PickerWheel, Component>& it) {
  it.Fields(FIELD(winEffect), FIELD(spinDuration));
}
REGISTER(PickerWheel);

void PickerWheel::SetInfo(const std::vector<Reward>& pieces) {
  wheelPieces = pieces;
  int count = int(pieces.size());
  pieceAngle = float(360 / count);
  sounds = node->Need<AudioSource>();
  pointer = node->FindBelow("Pointer");
  lights = {node->FindBelow("LightsOne"), node->FindBelow("LightsTwo")};
  wheelCircle = Node::Create("wheelCircle", node->FindBelow("Disc"));
  Sprite wedge = Sprite::FromPath(fmt::format("Toys/Wheel/Piece{}", std::clamp(count, 4, 12)));
  for (int i = 0; i < count; ++i) {
    auto* piece = Template::Find("UI/Rewards/WheelPiece").Instantiate<Image>(wheelCircle);
    piece->SetSprite(wedge);
    piece->node->SetSize(wedge.Size());
    piece->node->SetRotation(-pieceAngle * float(i));
    // Neighbours differ, also where the last one meets the first.
    piece->node->Get<ToggleImage>()->ToggleImageTo(i == count - 1 && i % 4 == 0 ? 1 : i % 4);
    piece->node->GetBelow<PriceTag>(Hidden::Too)->Show({pieces[size_t(i)].Amount, pieces[size_t(i)].type});
  }
}

// A piece without a chance is passed over.
int PickerWheel::GetNextPieceIndex() const {
  int count = int(wheelPieces.size());
  int next = (std::clamp(*PickerWheelLastIndex, -1, count - 1) + 1) % count;
  PickerWheelLastIndex = next;
  if (wheelPieces[size_t(next)].Weight > 0) return next;
  std::vector<int> others;
  for (int i = 0; i < count; ++i) {
    if (wheelPieces[size_t(i)].Weight > 0) others.push_back(i);
  }
  if (others.empty()) Log::Error("all prizes of the wheel have no chance");
  return others.empty() ? next : others[size_t(Random::Range(0, int(others.size())))];
}

// It is drawn back a little, as a hand does, then let go.
void PickerWheel::Spin(ActionWith<Reward> onEnd) {
  if (IsSpinning()) return;
  constexpr float windUp = 0.35f, back = 16, turns = 5;
  onSpinEnd = std::move(onEnd);
  landed = GetNextPieceIndex();
  turned = std::fmod(turned, 360.f);
  float beside = pieceAngle / 2 * 0.75f;
  float end = 360 * (turns + 1) - pieceAngle * float(landed) + Random::Range(-beside, beside);
  spinning = Tween::Sequence(this)
                 .Append(Tween::Value(this, turned, turned - back, windUp, {this, &PickerWheel::Turn})
                             .Eased(Ease::InOutSine))
                 .Append(Tween::Value(this, turned - back, end, spinDuration, {this, &PickerWheel::Turn})
                             .Eased(Ease::OutCubic))
                 .OnComplete({this, &PickerWheel::Stop});
  for (Node* light : lights) light->Need<Animation>()->Stop();
  sounds->PlayOneShot(Sound::FromPath("Sounds/Whoosh"), 0.7f);
}

void PickerWheel::Turn(float degrees) {
  auto seam = [this](float at) { return int(std::floor(at / pieceAngle + 0.5f)); };
  if (seam(degrees) != seam(turned)) Tick(degrees > turned);
  turned = degrees;
  wheelCircle->SetRotation(-degrees);
}

// The lights take turns with it. When they come too fast for the ear, some are not heard.
void PickerWheel::Tick(bool forwards) {
  constexpr double shortest = 0.055;
  flickSpeed = forwards ? 1000 : -500;
  ticks += 1;
  for (int i = 0; i < 2; ++i) lights[i]->Need<SpriteRenderer>()->SetAlpha(ticks % 2 == i ? 1 : 0.1f);
  if (Clock::Real() - lastHeard < shortest) return;
  lastHeard = Clock::Real();
  sounds->PlayOneShot(Sound::FromPath("Sounds/Tick"), 0.8f);
}

// The pointer hangs on a spring.
void PickerWheel::EachFrame() {
  if (!pointer) return;
  constexpr float spring = 900, friction = 26, furthest = 32;
  float seconds = std::min(float(Clock::Delta()), 0.02f);
  flickSpeed += (-spring * flick - friction * flickSpeed) * seconds;
  flick = std::clamp(flick + flickSpeed * seconds, -furthest, furthest);
  pointer->SetRotation(flick);
}

void PickerWheel::Stop() {
  for (Node* light : lights) light->Need<Animation>()->Play("Won");
  winEffect->Play();
  SoundManager::Play("Reward");
  std::exchange(onSpinEnd, {})(wheelPieces[size_t(landed)]);
}

void PickerWheel::Rest() {
  for (Node* light : lights) light->Need<Animation>()->Play("Waiting");
}

}  // namespace vym
