#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/picture/Geometry.h"
#include "engine/tree/Event.h"

namespace engine {

// The game's own screen: what it would be on a phone, whatever the size of the window that shows it.
class Screen {
 public:
  static Vec2 Size() { return now->size; }
  static float DotsPerInch() { return now->dotsPerInch; }
  // Without what a notch covers.
  static Rect SafeArea();
  static void Set(Vec2 size, float dotsPerInch = 400, float notch = 0);
  static inline PerLaunch<Event<>> OnChanged;

 private:
  struct State {
    Vec2 size{1080, 1920};
    float dotsPerInch = 400, notch = 0;
  };
  static inline PerLaunch<State> now;
};

}  // namespace engine
