#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

class ComingSoonThumb : public engine::Component {
 public:
  static void Describe(engine::Description<ComingSoonThumb, engine::Component>& it);
  void SetInfo(int storyID);
  void OpenComingSoon();

 private:
  int storyID = 0;
  engine::Ref<engine::Image> thumbnail;
  engine::Ref<engine::Label> title;
};

}  // namespace vym
