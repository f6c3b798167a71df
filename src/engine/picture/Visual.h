#pragma once

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"

namespace engine {

class Painter;

// A component that can be seen: a picture, a text. Drawn after its parent and before its children.
class Visual : public Component {
 public:
  static void Describe(Description<Visual, Component>& it);

  Color GetColor() const { return color; }
  void SetColor(Color next);
  float Alpha() const { return color.a; }
  void SetAlpha(float alpha) { SetColor(color.WithAlpha(alpha)); }
  // Whether it catches what is tapped on it; also when it is fully transparent.
  bool catchesTouch = true;

  // It is seen, or nearly: begins to read its picture.
  virtual void ReadAhead() {}
  virtual void Draw(Painter& painter) = 0;
  Visual* AsVisual() final { return this; }

 protected:
  Color color;
};

}  // namespace engine
