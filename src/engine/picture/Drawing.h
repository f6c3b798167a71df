#pragma once

#include "engine/picture/Pixels.h"

namespace engine {

// Puts on the screen what is seen: the stage through its camera, the camera's effect, and the canvases above.
class Drawing {
 public:
  // A frame in the open window, if there is one and something has changed.
  static void Draw();
  // The window has lost what it showed.
  static void ShowAgain();
  // What is seen now gives way by and by to what comes: a closed popup fades whole.
  static void Dissolve(float seconds);
  // The game's screen as it is now; needs an open window, seen or not.
  static Pixels Picture();
  // The same for one picture of a film after the other: only what has changed is drawn.
  static void Film(Pixels& picture);

  // How often the window's picture has changed since the launch, and how often it was drawn without any
  // change.
  struct Count {
    int changed = 0, alike = 0;
  };
  static const Count& Counted();
};

}  // namespace engine
