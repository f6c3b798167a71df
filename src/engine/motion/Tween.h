#pragma once

#include <memory>
#include <vector>

#include "engine/motion/Curve.h"
#include "engine/motion/Ease.h"
#include "engine/picture/Geometry.h"
#include "engine/tree/Action.h"
#include "engine/tree/Task.h"

namespace engine {

class CanvasGroup;
class Image;
class Node;
class ScrollView;
class Slider;
class Visual;

// Something that moves by itself from where it is to where it should be:
//   Tween::Scale(content, 1, 0.2f).Eased(Ease::OutBack).OnRealTime();
//   co_await Tween::Move(card, {0, 40}, 0.3f);
// It begins in the next frame's turn, runs on game time, goes on while its node is switched off, and ends
// silently with it. Without seconds it is there at once.
class Tween {
 public:
  Tween() = default;

  static Tween Move(Node* node, Vec2 anchoredPosition, float seconds);
  static Tween MoveX(Node* node, float x, float seconds);
  static Tween MoveY(Node* node, float y, float seconds);
  static Tween MoveLocal(Node* node, Vec2 localPosition, float seconds);
  static Tween MoveWorld(Node* node, Vec2 worldPosition, float seconds);
  static Tween Scale(Node* node, Vec2 scale, float seconds);
  static Tween Scale(Node* node, float scale, float seconds) {
    return Scale(node, Vec2{scale, scale}, seconds);
  }
  static Tween Rotate(Node* node, float degrees, float seconds);  // also by more than one turn
  static Tween Turn(Node* node, float degrees, float seconds);    // about the vertical axis
  static Tween Size(Node* node, Vec2 sizeDelta, float seconds);
  static Tween Fade(Visual* visual, float alpha, float seconds);
  static Tween Fade(CanvasGroup* group, float alpha, float seconds);
  static Tween Colour(Visual* visual, Color color, float seconds);
  static Tween Fill(Image* image, float amount, float seconds);
  static Tween Slide(Slider* slider, float value, float seconds);
  static Tween Scroll(ScrollView* list, Vec2 position, float seconds);
  // Through all of the points, in the parent's units.
  static Tween Along(Node* node, std::vector<Vec2> points, float seconds);
  static Vec2 PointAlong(const std::vector<Vec2>& points, float share);
  // Any number; it ends with its owner.
  static Tween Value(Object* owner, float from, float to, float seconds, ActionWith<float> change);
  // Whole numbers, each told once: coins that are added up before the player's eyes.
  static Tween Count(Object* owner, int from, int to, float seconds, ActionWith<int> change);
  // Swings out and back again.
  static Tween PunchPosition(Node* node, Vec2 reach, float seconds, int swings = 10, float elasticity = 1);
  static Tween PunchScale(Node* node, Vec2 reach, float seconds, int swings = 10, float elasticity = 1);
  static Tween PunchRotation(Node* node, float degrees, float seconds, int swings = 10, float elasticity = 1);
  static Tween Shake(Node* node, Vec2 reach, float seconds);
  // Nothing moves, the action runs.
  static Tween Call(Object* owner, float afterSeconds, Action action);

  // How it runs; said right after it was made.
  Tween Eased(Ease ease) const;
  Tween Eased(Curve curve) const;  // as drawn: from 0 to 1 in both directions
  Tween Delayed(float seconds) const;
  Tween OnRealTime() const;
  // So many times, for ever at -1; again from the start, or there and back.
  Tween Repeated(int times) const;
  Tween BackAndForth(int times) const;
  // Begins elsewhere and ends where it is now.
  Tween From() const;
  Tween OnStart(Action action) const;  // in its first step, after any delay
  Tween OnComplete(Action action) const;

  // Several as one: each begins when the one before has ended, together with it, or at a time of its own.
  static Tween Sequence(Object* owner);
  Tween Append(const Tween& next) const;
  Tween Join(const Tween& next) const;
  Tween Insert(float at, const Tween& next) const;

  // Stops where it is, or first goes to its end and says that it has.
  void Kill(bool complete = false) const;
  bool IsPlaying() const;
  // Those of exactly this node or component, also within sequences.
  static void KillAll(const Object* target, bool complete = false);

  auto operator co_await() const {
    return Until([tween = *this] { return !tween.IsPlaying(); });
  }
  static void Advance();

 private:
  struct Run;
  struct State;
  static State& Current();
  static Tween Make(Object* target, float seconds, std::function<std::function<void(float)>()> begin);
  template <class T>
  static Tween To(Object* target, T end, float seconds, std::function<T()> read,
                  std::function<void(T)> write);
  template <class Thing, class Owner, class T>
  static Tween To(Thing* thing, T end, float seconds, T (Owner::*read)() const, void (Owner::*write)(T));
  explicit Tween(std::shared_ptr<Run> run) : run(std::move(run)) {}
  std::shared_ptr<Run> run;
};

}  // namespace engine
