#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

class TextLocalize;

// A large card of a recommended story.
class FTUEStoryPanel : public engine::Component {
 public:
  static void Describe(engine::Description<FTUEStoryPanel, engine::Component>& it);
  void SetInfo(int storyID, engine::ActionWith<int> clickAction);
  void OnPlay();

 private:
  int StoryID = 0;
  engine::ActionWith<int> onClickAction;
  engine::Ref<engine::Image> storyImage;
  engine::Ref<engine::Label> storyTitle;
  engine::Ref<TextLocalize> genreText;
  engine::Ref<engine::Node> miniStoryTag;
};

}  // namespace vym
