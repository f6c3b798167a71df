#pragma once

#include <string>

#include "browse/home/StoryShelf.h"
#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace engine {
class ListView;
}

namespace vym {

class TextLocalize;

// A mood and the stories for it.
class MoodGenreRow : public engine::Component {
 public:
  using OpenMood = engine::ActionWith<MoodOrder>;
  static void Describe(engine::Description<MoodGenreRow, engine::Component>& it);
  // False when this device offers none of its stories.
  bool SetInfo(const MoodOrder& mood, OpenMood openMoodGrid);
  void OnSeeAll();

 private:
  void ShowStory(engine::Node* card, int index);

  MoodOrder mood;
  StoryOrder row;
  OpenMood openMoodGrid;
  engine::Ref<engine::ListView> storiesContainer;
  engine::Ref<engine::Image> icon, ground, blend;
  engine::Ref<TextLocalize> title, subtitle;
};

}  // namespace vym
