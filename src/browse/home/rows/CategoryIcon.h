#pragma once

#include <string>

#include "browse/home/StoryShelf.h"
#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace vym {

class TextLocalize;

class CategoryIcon : public engine::Component {
 public:
  static void Describe(engine::Description<CategoryIcon, engine::Component>& it);
  void SetInfo(GameConfig::Categories category, OpenStoryList openGenrePanel);
  void Open();

 private:
  GameConfig::Categories category{};
  OpenStoryList openGenrePanel;
  engine::Ref<engine::Image> cateIcon;
  engine::Ref<TextLocalize> nameText;
};

}  // namespace vym
