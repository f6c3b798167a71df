#include "engine/motion/Animation.h"

#include <algorithm>

#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"

namespace engine {

// In movements a picture is its path.
template <>
void FromJson(const Json& json, Sprite& sprite) {
  sprite = ReadField<Sprite>(json.get<std::string>());
}

void Animation::Describe(Description<Animation, Component>& it) {
  it.Fields(FIELD(movements), FIELD(plays), FIELD(realTime))
      .Operations(OPERATION(Play), OPERATION(Stop), OPERATION(JumpTo));
}
REGISTER(Animation);

namespace {

Sprite PictureOf(const Node* node) {
  if (auto* image = node->Get<Image>()) return image->GetSprite();
  if (auto* figure = node->Get<SpriteRenderer>()) return figure->GetSprite();
  return {};
}
void SetPicture(Node* node, const Sprite& sprite) {
  if (auto* image = node->Get<Image>()) image->SetSprite(sprite);
  if (auto* figure = node->Get<SpriteRenderer>()) figure->SetSprite(sprite);
}

float AlphaOf(const Node* node) {
  if (auto* group = node->Get<CanvasGroup>()) return group->Alpha();
  if (auto* visual = node->Get<Visual>()) return visual->Alpha();
  return 1;
}
void SetAlpha(Node* node, float alpha) {
  if (auto* group = node->Get<CanvasGroup>()) return group->SetAlpha(alpha);
  if (auto* visual = node->Get<Visual>()) visual->SetAlpha(alpha);
}

}  // namespace

float Animation::Movement::Length() const {
  if (seconds > 0) return seconds;
  float longest = 0;
  for (const Curve* curve : {&x, &y, &scale, &scaleX, &scaleY, &rotation, &alpha}) {
    if (!curve->empty()) longest = std::max(longest, curve->back().x);
  }
  return longest;
}

void Animation::Enabled() {
  if (!plays.empty()) Play(plays);
}

void Animation::Play(const std::string& movement) {
  auto found = movements.find(movement);
  if (found == movements.end()) return Log::Error("{} has no movement '{}'", node->Path(), movement);
  Stop();
  rest = {node->AnchoredPosition(), node->Scale(), node->Rotation(), AlphaOf(node), PictureOf(node)};
  playing = movement;
  passed = 0;
  Show(found->second, 0);
}

void Animation::JumpTo(float share) {
  if (playing.empty()) return;
  passed = std::clamp(share, 0.f, 1.f) * movements[playing].Length();
  Show(movements[playing], passed);
}

void Animation::Stop() {
  if (!rest) return;
  playing.clear();
  Show({}, 0);
  rest.reset();
}

void Animation::EachFrame() {
  if (playing.empty()) return;
  const Movement& movement = movements[playing];
  float before = passed, length = movement.Length();
  passed += realTime ? Clock::UnscaledDelta() : Clock::Delta();
  bool ended = passed >= length, again = ended && movement.loop && length > 0;
  if (again) passed = std::fmod(passed, length);
  Show(movement, passed);
  if (ended && !again) playing.clear();
  auto callBetween = [&](float from, float to) {
    for (const Call& call : movement.calls) {
      if (call.at >= from && call.at < to) CallOperation(node, call.name);
    }
  };
  callBetween(before, ended ? std::numeric_limits<float>::infinity() : passed);
  if (again) callBetween(0, passed);
}

// Only what some movement changes is touched; the rest of the node belongs to others.
void Animation::Show(const Movement& movement, float time) {
  auto any = [&](auto... curves) {
    return std::ranges::any_of(movements,
                               [&](const auto& known) { return (!(known.second.*curves).empty() || ...); });
  };
  auto at = [&](const Curve& curve, float still) { return curve.empty() ? still : ValueAt(curve, time); };
  using M = Movement;
  if (any(&M::x, &M::y)) {
    node->SetAnchoredPosition(rest->position + Vec2{at(movement.x, 0), at(movement.y, 0)});
  }
  if (any(&M::scale, &M::scaleX, &M::scaleY)) {
    node->SetScale(rest->scale * Vec2{at(movement.scaleX, 1), at(movement.scaleY, 1)} *
                   at(movement.scale, 1));
  }
  if (any(&M::rotation)) node->SetRotation(rest->rotation + at(movement.rotation, 0));
  if (any(&M::alpha)) SetAlpha(node, rest->alpha * at(movement.alpha, 1));
  if (any(&M::frames)) {
    size_t count = movement.frames.size();
    float length = movement.Length();
    size_t frame = length > 0 ? std::min(count - 1, size_t(time / length * float(count))) : 0;
    SetPicture(node, count > 0 ? movement.frames[frame] : rest->sprite);
  }
}

}  // namespace engine
