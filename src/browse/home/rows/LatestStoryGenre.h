#pragma once

#include "browse/home/StoryShelf.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
class Pager;
}  // namespace engine

namespace vym {

class LatestStoryThumbnail;

// The newest stories as large cards, with a few words about the one in the middle.
class LatestStoryGenre : public engine::Component {
 public:
  static void Describe(engine::Description<LatestStoryGenre, engine::Component>& it);
  void SetInfo(const StoryOrder& ds, OpenStoryList openGenrePanel);
  void OnStoryChanged(int index);
  void OnSeeAll();

 private:
  void updateStoryDetails(int storyID) const;

  StoryOrder ds;
  OpenStoryList openGenrePanel;
  engine::Ref<engine::Pager> pager;
  engine::Ref<LatestStoryThumbnail> card;  // which is copied
  engine::Ref<engine::Label> storyName, description;
};

}  // namespace vym
