#pragma once

#include <optional>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"

namespace engine {

// The sheet that a screen's widgets lie on. It has the screen's shape in units of its reference size, and by
// itself at least that size, so that what is drawn for it fits tall phones and tablets; match says instead
// whether the width (0) or the height (1) is kept. World units below it are the screen's pixels. It ends
// below a notch; only what is as wide as the screen and reaches its upper edge is drawn on to the screen's
// own.
class Canvas : public Component {
 public:
  static void Describe(Description<Canvas, Component>& it);

  Vec2 reference{1080, 1920};
  std::optional<float> match;
  int order = 0;  // higher ones are drawn later, above the others

  // Pixels of the screen in one unit.
  float ScaleFactor() const;
  // Gives the node the size and place of the screen; done whenever the screen changes.
  void Fit();

  // Those that are seen and lie on no other, the lowest first.
  static const std::vector<Canvas*>& InDrawingOrder();

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

 private:
  static inline PerLaunch<std::vector<Canvas*>> running, ordered;
};

}  // namespace engine
