#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace vym {

class TextLocalize;

// A large card of the newest stories.
class LatestStoryThumbnail : public engine::Component {
 public:
  static void Describe(engine::Description<LatestStoryThumbnail, engine::Component>& it);
  void SetInfo(int storyID);
  void Play();

 private:
  int storyID = 0;
  engine::Ref<engine::Image> thumbImage;
  engine::Ref<TextLocalize> genreText;
};

}  // namespace vym
