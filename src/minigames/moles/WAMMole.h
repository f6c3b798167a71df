#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Looks out of its hole for a while, unless the hammer is quicker.
class WAMMole : public engine::Component {
 public:
  static void Describe(engine::Description<WAMMole, engine::Component>& it);

  void ShowMole(float showDuration);
  // Nothing happens to one that is not there any more.
  bool Hit();
  void Hide();
  bool IsUp() const { return isUp; }
  // Nobody is in the hole, and nobody is on the way down.
  bool IsFree() const;

 private:
  engine::Task LookAround(float seconds);
  void Play(const std::string& movement);

  engine::TaskHandle looking;
  bool isUp = false;
};

}  // namespace vym
