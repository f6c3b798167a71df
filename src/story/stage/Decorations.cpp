// What glitters and turns in a scene by itself: no story depends on it.

#include "engine/app/Clock.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// A spark that grows, drifts, reddens and fades, again and again, each time somewhere else.
class GlitterScript : public Component {
 public:
  static void Describe(Description<GlitterScript, Component>& it) { it.Fields(FIELD(beginFlag)); }

  // Several that begin together are out of step.
  void BeginAnywhere() { Begin(Random::Range(0.f, 0.85f)); }

 protected:
  void EachFrame() override {
    if (std::exchange(beginFlag, false)) Begin(0);
  }

 private:
  void Begin(float from) {
    staticObj = Random::Value() > 0.5f;
    scaleSize = Random::Range(0.35f, 1.f);
    Vec2 place{Random::Range(-3.f, 3.f), Random::Range(-3.5f, 3.5f)};
    node->SetWorldPosition(place);
    float length = std::hypot(place.x, place.y);
    direction = length > 0.00001f ? place / length : Vec2{};
    node->SetScale(0);
    Tween::Value(this, from, 1, Random::Range(2.5f, 6.7f), {this, &GlitterScript::Shine})
        .Eased(Ease::OutExpo)
        .OnComplete({this, [this] { beginFlag = true; }});
  }
  void Shine(float t) {
    constexpr float drift = 0.0065f;
    node->SetScale(scaleSize * t);
    if (!staticObj) node->SetWorldPosition(node->WorldPosition() + direction * drift);
    if (t > 0.5f) node->Need<SpriteRenderer>()->SetColor({t + 0.5f, 1 - t, 1 - t, t > 0.75f ? 1 - t : 1});
  }

  bool beginFlag = false, staticObj = false;
  float scaleSize = 1;
  Vec2 direction;
};
REGISTER(GlitterScript);

// Lets its sparks begin anew.
class SceneEndAnimation34 : public Component {
 public:
  static void Describe(Description<SceneEndAnimation34, Component>& it) { it.Fields(FIELD(GlitterList)); }

 protected:
  void Enabled() override {
    Disabled();
    for (const auto& glitter : GlitterList) glitter->BeginAnywhere();
  }
  void Disabled() override {
    for (const auto& glitter : GlitterList) Tween::KillAll(glitter);
  }

 private:
  std::vector<Ref<GlitterScript>> GlitterList;
};
REGISTER(SceneEndAnimation34);

// Diamonds that appear in waves of six, the last of the list first.
class SceneTransitionAnimation34 : public Component {
 public:
  static void Describe(Description<SceneTransitionAnimation34, Component>& it) {
    it.Fields(FIELD(Diamonds), FIELD(Tint), FIELD(Scale), FIELD(Duration));
  }

 protected:
  void Enabled() override {
    constexpr size_t wave = 6;
    constexpr float between = 0.15f;
    Disabled();
    for (size_t i = 0; i < Diamonds.size(); ++i) {
      const auto& diamond = Diamonds[Diamonds.size() - 1 - i];
      diamond->SetColor(Tint);
      diamond->node->SetScale(0);
      Tween::Scale(diamond->node, Scale, Duration).Eased(Ease::Linear).Delayed(between * float(i / wave));
    }
  }
  void Disabled() override {
    for (const auto& diamond : Diamonds) Tween::KillAll(diamond->node);
  }

 private:
  std::vector<Ref<SpriteRenderer>> Diamonds;
  Color Tint;
  float Scale = 1, Duration = 0.5f;
};
REGISTER(SceneTransitionAnimation34);

class RotateEndDiamonds : public Component {
 public:
  static void Describe(Description<RotateEndDiamonds, Component>& it) { it.Fields(FIELD(spinSpeed)); }

 protected:
  void EachFrame() override { node->SetRotation(node->Rotation() + Clock::Delta() * float(spinSpeed)); }

 private:
  int spinSpeed = 30;  // degrees a second
};
REGISTER(RotateEndDiamonds);

}  // namespace vym
