#pragma once

#include "browse/home/StoryShelf.h"
#include "engine/tree/Component.h"

namespace vym {

// The ways to the stories that the player likes, and to those that were read to the end.
class MyLibraryGenre : public engine::Component {
 public:
  static void Describe(engine::Description<MyLibraryGenre, engine::Component>& it);
  void SetInfo(OpenStoryList open) { openGenrePanel = std::move(open); }
  void OnFavourite();
  void OnCompleteStory();

 private:
  OpenStoryList openGenrePanel;
};

}  // namespace vym
