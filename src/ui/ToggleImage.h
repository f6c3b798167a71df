#pragma once

#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
}

namespace vym {

// A picture with several states: coin or diamond, sound on or off.
class ToggleImage : public engine::Component {
 public:
  static void Describe(engine::Description<ToggleImage, engine::Component>& it);
  // A state that it does not have changes nothing.
  void ToggleImageTo(int index);

 private:
  engine::Ref<engine::Image> image;  // the first here or below when there is none
  std::vector<engine::Sprite> sprites;
};

}  // namespace vym
