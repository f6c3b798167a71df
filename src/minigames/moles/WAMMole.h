#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Looks out of its hole for a while, unless the hammer is quicker.
class WAMMole : public engine::Component {
 public:
  static void Describe(engine::Description<WAMMole, engine::Component>& it);

  // A friend holds up a sign, and is not to be hit.
  void ShowMole(float showDuration, bool isFriend = false);
  // Nothing happens to one that is not there any more.
  bool Hit();
  void Hide();
  bool IsUp() const { return isUp; }
  // What a hit counts.
  int BonusMultiplier() const { return sign->IsActive() ? -1 : 1; }
  // Nobody is in the hole, and nobody is on the way down.
  bool IsFree() const;

 protected:
  void Created() override;

 private:
  engine::Task LookAround(float seconds);
  void Play(const std::string& movement);

  engine::Ref<engine::Node> sign;
  engine::TaskHandle looking;
  bool isUp = false;
};

}  // namespace vym
