#pragma once

#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A picture with several states: coin or diamond, sound on or off. A state may also have a tint, and an ink
// for what is written on it.
class ToggleImage : public engine::Component {
 public:
  static void Describe(engine::Description<ToggleImage, engine::Component>& it);
  // A state that it does not have changes nothing.
  void ToggleImageTo(int index);

 private:
  engine::Ref<engine::Image> image;    // the first here or below when there is none
  engine::Ref<engine::Label> caption;  // likewise
  std::vector<engine::Sprite> sprites;
  std::vector<engine::Color> tints, inks;
};

}  // namespace vym
