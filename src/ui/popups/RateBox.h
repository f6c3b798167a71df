#pragma once

#include <vector>

#include "engine/tree/Event.h"
#include "ui/StarToggle.h"

namespace vym::RateSystem {

// A row of stars to rate something with.
class RateBox : public engine::Component {
 public:
  static void Describe(engine::Description<RateBox, engine::Component>& it);

  // How many are lit, and how many were when the player last rated; 0 for none.
  int GetRate() const { return currentRate + 1; }
  int GetPreviousRate() const { return previousRate + 1; }
  // Shows a rating that was given before, up to this star. It can be taken back by one star at most.
  void SetStars(int id);
  void OnStarTap(int id);

  engine::Event<> rated;

 private:
  std::vector<engine::Ref<StarToggle>> starToggles;
  int currentRate = -1, previousRate = -1;  // counted from 0
};

}  // namespace vym::RateSystem
