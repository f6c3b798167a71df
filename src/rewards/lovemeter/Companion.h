#pragma once

#include "engine/tree/Component.h"

namespace vym {

class Figure;

// One of the two whom the heart brings together: comes nearer while it is tapped.
class Companion : public engine::Component {
 public:
  static void Describe(engine::Description<Companion, engine::Component>& it);

  void GoTo(bool other) { isComing = other; }
  void SetSpeed(float next) { speed = next; }
  // Together, at once.
  void SetNearCompanion();
  // From 0 to 1: how full the heart is.
  void Feel(float love);

 protected:
  void Started() override;
  void EachFrame() override;

 private:
  int awayDirection = -1;  // which way is away: to the left or to the right
  engine::Vec2 moveRange;  // how near and how far from the middle
  float speed = 7;
  engine::Ref<Figure> figure;
  bool isComing = false;
  int mood = 0;
};

}  // namespace vym
