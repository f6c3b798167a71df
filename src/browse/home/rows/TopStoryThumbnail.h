#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

class TextLocalize;

// A card of the charts.
class TopStoryThumbnail : public engine::Component {
 public:
  static void Describe(engine::Description<TopStoryThumbnail, engine::Component>& it);
  void SetInfo(int storyID, int index);
  void Play();

 private:
  void ShowRank(int rank) const;

  int storyID = 0;
  engine::Ref<engine::Image> storyIcon, rankImage;
  engine::Ref<engine::Label> rankText, storyName;  // the ranks that are drawn need no text
  engine::Ref<TextLocalize> genreText;
};

}  // namespace vym
