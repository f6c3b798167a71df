#include "browse/home/rows/TopChartScript.h"

#include "browse/home/rows/TopStoryThumbnail.h"
#include "engine/template/Describe.h"
#include "engine/widgets/ListView.h"

using namespace engine;

namespace vym {

void TopChartScript::Describe(Description<TopChartScript, Component>& it) { it.Fields(FIELD(container)); }
REGISTER(TopChartScript);

void TopChartScript::SetInfo(const StoryOrder& list) {
  genreData = list;
  container->Show(int(genreData.stories.size()), {this, &TopChartScript::ShowStory});
}

void TopChartScript::ShowStory(Node* card, int index) {
  card->Need<TopStoryThumbnail>()->SetInfo(genreData.stories[size_t(index)], index);
}

}  // namespace vym
