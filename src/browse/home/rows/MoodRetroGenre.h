#pragma once

#include <vector>

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"
#include "state/GameConfig.h"

namespace engine {
class Pager;
}

namespace vym {

class MoodRetroThumbnail;
class TextLocalize;

// Other ways to a story than its genre, one a page: by mood, or old favourites.
class MoodRetroGenre : public engine::Component {
 public:
  using Categories = GameConfig::Categories;
  using OpenChild = engine::ActionWith<Categories>;
  static void Describe(engine::Description<MoodRetroGenre, engine::Component>& it);

  // False when there is nothing to show. Each time it begins one page further on.
  bool SetInfo(const std::vector<Categories>& children, OpenChild openChild);
  void OnPageChanged(int index);
  void OnSeeAll();

 private:
  static bool IsValidChild(Categories child);

  std::vector<Categories> pages;
  OpenChild openChild;
  engine::Ref<engine::Pager> pager;
  engine::Ref<MoodRetroThumbnail> page;  // which is copied
  engine::Ref<TextLocalize> title, description;
  engine::Ref<engine::Image> categoryIcon;
};

}  // namespace vym
