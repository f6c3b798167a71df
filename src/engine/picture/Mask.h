#pragma once

#include "engine/picture/Painter.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"

namespace engine {

// Shows of what lies below its node only what is inside its rectangle: with round corners, with paddings that
// may move, or where a picture is opaque.
class Mask : public Component {
 public:
  static void Describe(Description<Mask, Component>& it);

  struct Padding {
    float left = 0, bottom = 0, right = 0, top = 0;
    bool operator==(const Padding&) const = default;
  };
  const Padding& GetPadding() const { return padding; }
  void SetPadding(const Padding& next);
  void SetSprite(const Sprite& next);
  // In place of a sprite, for shapes that change all the time: each time another texture.
  void SetShape(std::shared_ptr<Texture> next);

  Clip GetClip() const;

 private:
  Padding padding;
  float radius = 0;
  Sprite sprite;
  std::shared_ptr<Texture> shape;
};

}  // namespace engine
