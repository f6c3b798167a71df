#pragma once

#include "engine/tree/Component.h"

namespace engine {

// Turns its node step by step, like the hand of a clock, to say that something is on its way.
class Spinner : public Component {
 public:
  static void Describe(Description<Spinner, Component>& it);

  int steps = 8;  // of a round
  float secondsARound = 0.9f;

 protected:
  void EachFrame() override;

 private:
  float passed = 0;
};

}  // namespace engine
