#pragma once

#include <string>

#include "browse/home/StoryShelf.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
class ListView;
}  // namespace engine

namespace vym {

class TextLocalize;

// A category's name and its stories side by side, with a way to all of them.
class GenreUIScript : public engine::Component {
 public:
  static void Describe(engine::Description<GenreUIScript, engine::Component>& it);

  void SetInfo(const StoryOrder& dynamicGenre, OpenStoryList openGenrePanel);
  // Only the name and the way to the stories.
  void SetInfoAsSliver(const StoryOrder& dynamicGenre, OpenStoryList openGenrePanel);
  void OnSeeAll();
  // On with the first of them that can be read now.
  void OnReadOn();

 private:
  void Begin(const StoryOrder& list, OpenStoryList open);
  void ShowStory(engine::Node* card, int index);

  StoryOrder dynamicGenre, row;
  OpenStoryList openGenrePanel;
  bool isSliver = false;

  engine::Ref<engine::ListView> storiesContainer;
  engine::Ref<TextLocalize> genreText;
  engine::Ref<engine::Node> seeAllButton, fullRectButton;  // a template may do with the second
  engine::Ref<engine::Image> categoryIcon;
};

}  // namespace vym
