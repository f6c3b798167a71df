#pragma once

#include "engine/tree/Action.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A story to read next, when one has come to its end.
class RecomendStoryIcon : public engine::Component {
 public:
  static void Describe(engine::Description<RecomendStoryIcon, engine::Component>& it);
  void SetInfo(int story, engine::ActionWith<int> onTap);
  void OnTap() { onTap(story); }

 private:
  engine::Ref<engine::Image> thumbnail;
  engine::Ref<engine::Label> storyName;
  engine::Ref<engine::Node> newTag;
  int story = 0;
  engine::ActionWith<int> onTap;
};

}  // namespace vym
