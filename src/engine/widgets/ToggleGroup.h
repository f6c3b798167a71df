#pragma once

#include <vector>

#include "engine/tree/Node.h"

namespace engine {

class Toggle;

// Of the toggles below it, only one is on.
class ToggleGroup : public Component {
 public:
  static void Describe(Description<ToggleGroup, Component>& it);

  Toggle* Chosen() const;  // none when all are off
  void SwitchAllOff();
  bool allowsNone = false;  // whether the player may switch the last one off

 private:
  friend class Toggle;
  std::vector<Toggle*> Toggles() const;
  void SwitchOffOthers(Toggle* chosen);
};

}  // namespace engine
