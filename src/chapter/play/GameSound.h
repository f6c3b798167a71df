#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "state/Saved.h"

namespace vym {

// Whether the game may be heard; the player's choice is kept with the progress.
class GameSound {
 public:
  static bool IsOn() { return ingamesound == "on"; }
  static void Turn(bool on);
  // Tells the event with the button and the place of the switch.
  static void Toggle(const std::string& source);
  // Every switch on the screen follows.
  static inline engine::PerLaunch<engine::Event<bool>> OnTurned;

  static inline const Synced<std::string> ingamesound{"ingamesound", "on"};  // or "off"
};

}  // namespace vym
