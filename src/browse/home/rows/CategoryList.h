#pragma once

#include <vector>

#include "browse/home/StoryShelf.h"
#include "engine/tree/Component.h"

namespace vym {

class CategoryIcon;

// A tile for each category, which leads to all of its stories.
class CategoryList : public engine::Component {
 public:
  static void Describe(engine::Description<CategoryList, engine::Component>& it);
  void SetInfo(const std::vector<GameConfig::Categories>& order, const OpenStoryList& openGenrePanel);

 private:
  engine::Ref<CategoryIcon> tile;  // which is copied
};

}  // namespace vym
