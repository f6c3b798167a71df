#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace vym {

// The whole of a tall picture in a frame that is too wide for it: the same picture, large and dim, fills the
// rest.
class IntroImageHolder : public engine::Component {
 public:
  static void Describe(engine::Description<IntroImageHolder, engine::Component>& it);
  void SetInfo(const engine::Sprite& sprite);

 private:
  engine::Ref<engine::Image> thumbnail, backdrop;
};

}  // namespace vym
