#pragma once

#include <string>

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"
#include "state/GameConfig.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vym {

// A story as a card, in a row or in a panel. Its node is called "Story155"; a tap opens the story.
class StoryPlayButtonNew : public engine::Component {
 public:
  static void Describe(engine::Description<StoryPlayButtonNew, engine::Component>& it);

  // source: where the card stands, for events.
  void SetInfo(const StoryOrder& ds, int i, const std::string& source, bool isInPanel);
  void Play();

 private:
  // Which chapter is next, or when it comes.
  std::string NextChapter() const;

  std::string categorySource;
  int storyNumber = 0, rank = 0;  // rank: its place in the list, from 1

  // A card shows those that its template has.
  engine::Ref<engine::Image> StoryImage;
  engine::Ref<engine::Label> storyKey, chapterText;
  engine::Ref<engine::Slider> progress;
  engine::Ref<engine::Node> newTag, announced, way;
};

}  // namespace vym
