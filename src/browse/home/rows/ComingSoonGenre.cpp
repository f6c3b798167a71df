#include "browse/home/rows/ComingSoonGenre.h"

#include "browse/home/rows/ComingSoonThumb.h"
#include "engine/template/Describe.h"
#include "engine/widgets/ListView.h"

using namespace engine;

namespace vym {

void ComingSoonGenre::Describe(Description<ComingSoonGenre, Component>& it) {
  it.Fields(FIELD(contentHolder));
}
REGISTER(ComingSoonGenre);

void ComingSoonGenre::SetInfo(const std::vector<int>& storyLists) {
  stories = storyLists;
  contentHolder->Show(int(stories.size()), {this, &ComingSoonGenre::ShowStory});
}

void ComingSoonGenre::ShowStory(Node* card, int index) {
  card->Need<ComingSoonThumb>()->SetInfo(stories[size_t(index)]);
}

}  // namespace vym
