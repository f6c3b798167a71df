#include "browse/home/rows/CategoryIcon.h"

#include "browse/home/StoryShelf.h"
#include "engine/template/Describe.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void CategoryIcon::Describe(Description<CategoryIcon, Component>& it) {
  it.Fields(FIELD(cateIcon), FIELD(nameText)).Operations(OPERATION(Open));
}
REGISTER(CategoryIcon);

void CategoryIcon::SetInfo(GameConfig::Categories which, OpenStoryList open) {
  category = which;
  openGenrePanel = std::move(open);
  node->name = StoryShelf::NameOf(category);
  cateIcon->SetSprite(Sprite::FromPath("UI/StorySelection/CategoryIcons/" + StoryShelf::NameOf(category)));
  nameText->SetKey(StoryShelf::KeyOf(category));
}

void CategoryIcon::Open() {
  openGenrePanel(StoryShelf::Of(category), "category_list_" + StoryShelf::KeyOf(category));
}

}  // namespace vym
