#pragma once

#include "engine/widgets/Widget.h"

namespace engine {

// On or off; a tap changes it. Of those below a ToggleGroup only one is on.
class Toggle : public Widget {
 public:
  static void Describe(Description<Toggle, Widget>& it);

  bool IsOn() const { return on; }
  // Raises its event when that is a change.
  void SetOn(bool next);
  void SetSilently(bool next);
  Event<bool> changed;

  void Tapped(const Pointer& pointer) override;

  Ref<Node> mark;     // seen while it is on
  Ref<Node> offMark;  // seen while it is off

 protected:
  void Created() override;

 private:
  void Show();
  bool on = false;
};

}  // namespace engine
