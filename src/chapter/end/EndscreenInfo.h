#pragma once

#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

class FavouriteButton;
struct Place;

// The card of the end screen: the story, and its next chapter, or that it is finished.
class EndscreenInfo : public engine::Component {
 public:
  static void Describe(engine::Description<EndscreenInfo, engine::Component>& it);
  void SetInfo(const Place& next, bool storyCompleted);
  void OnShare();

 private:
  engine::Ref<engine::Label> categoryName, titleText, Progress, ChapterName, ChapterDesc;
  engine::Ref<engine::Image> StoryThumb;
  engine::Ref<FavouriteButton> favorite;
};

}  // namespace vym
