#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

// The story that is free for some days.
class LiveOpsCategory : public engine::Component {
 public:
  static void Describe(engine::Description<LiveOpsCategory, engine::Component>& it);
  void SetInfo(int storyID);
  void OnPlay();

 private:
  void Tell(const std::string& action) const;

  int storyID = 0;
  engine::Ref<engine::Image> storyImage;
  engine::Ref<engine::Label> storyName, freeUntil;
};

}  // namespace vym
