#include "browse/home/rows/CategoryList.h"

#include "browse/home/rows/CategoryIcon.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"

using namespace engine;

namespace vym {

void CategoryList::Describe(Description<CategoryList, Component>& it) { it.Fields(FIELD(tile)); }
REGISTER(CategoryList);

void CategoryList::SetInfo(const std::vector<GameConfig::Categories>& order, const OpenStoryList& open) {
  tile->node->SetActive(false);
  for (GameConfig::Categories category : order) {
    CategoryIcon* next = Clone(tile.Get());
    next->node->SetActive(true);
    next->SetInfo(category, open);
  }
}

}  // namespace vym
