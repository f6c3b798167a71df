#include "browse/home/rows/ComingSoonThumb.h"

#include "browse/home/StoryShelf.h"
#include "browse/home/popups/ComingSoonPopup.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void ComingSoonThumb::Describe(Description<ComingSoonThumb, Component>& it) {
  it.Fields(FIELD(thumbnail), FIELD(title)).Operations(OPERATION(OpenComingSoon));
}
REGISTER(ComingSoonThumb);

void ComingSoonThumb::SetInfo(int story) {
  storyID = story;
  node->name = fmt::format("Story{}", story);
  auto config = GameConstants::ResolveStoryConfig(story);
  node->SetActive(config != nullptr);
  if (!config) return;
  config->SetThumbnail(thumbnail);
  LocalizeConstants::SetCentredText(title, StoryShelf::TitleOnCard(story));
}

void ComingSoonThumb::OpenComingSoon() { ComingSoonPopup::Open(storyID); }

}  // namespace vym
