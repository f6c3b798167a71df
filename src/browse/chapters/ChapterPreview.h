#pragma once

#include "engine/tree/Component.h"
#include "state/Place.h"

namespace engine {
class Button;
class Image;
class Label;
}  // namespace engine

namespace vym {

class LongText;
class PartTabs;

// Where the player goes on in a story: the chapter, what it is about and what it costs, and the parts to
// choose from. The story's page and its start screen are built around it.
class ChapterPreview : public engine::Component {
 public:
  static void Describe(engine::Description<ChapterPreview, engine::Component>& it);

  void SetInfo(int story);
  // What play starts.
  const Place& Selected() const { return selected; }
  void ChoosePart(int part);

 private:
  void ShowPart(int part);
  void ShowPrice();

  Place selected;
  engine::Ref<PartTabs> parts;
  engine::Ref<engine::Label> Progress, ChapterName, MovesText, ComingsoonObject;
  engine::Ref<LongText> ChapterDesc;
  engine::Ref<engine::Node> chapter, MovesIcons;
  engine::Ref<engine::Image> StoryThumb;
  engine::Ref<engine::Button> playButton;
};

}  // namespace vym
