#pragma once

#include "engine/widgets/Widget.h"

namespace engine {

// Does something when it is tapped.
class Button : public Widget {
 public:
  static void Describe(Description<Button, Widget>& it);

  Event<> click;
  void Click() { click.Raise(); }

  void Tapped(const Pointer& pointer) override;

  // Taps that come sooner after one that counted, in seconds, mean the same.
  float gap = 0;

 private:
  double usedAt = -1;
};

}  // namespace engine
