#include "browse/home/DefaultThumbnailUI.h"

#include "engine/template/Describe.h"
#include "remote/catalogue/StoryThumbnails.h"

using namespace engine;

namespace vym {

void DefaultThumbnailUI::Describe(Description<DefaultThumbnailUI, Component>& it) {
  it.Fields(FIELD(picture), FIELD(spinner));
}
REGISTER(DefaultThumbnailUI);

void DefaultThumbnailUI::SetInfo(int story, Image* widget, int storyPart,
                                 StoryImagesCaching::AssetType kind) {
  storyID = story;
  image = widget;
  part = storyPart;
  type = kind;
  if (picture) picture->SetSprite(StoryThumbnails::Shipped().GetDefaultImage(type));
}

void DefaultThumbnailUI::HideBelow(const Image* image) {
  for (auto* placeholder : image->node->AllBelow<DefaultThumbnailUI>(Hidden::Too)) {
    placeholder->node->SetActive(false);
  }
}

void DefaultThumbnailUI::Enabled() { Start(FitSpinner()); }

// Its size is known once it has been laid out.
Task DefaultThumbnailUI::FitSpinner() {
  co_await NextFrame();
  Vec2 size = node->Size();
  if (spinner && (size.x < 300 || size.y < 300)) spinner->node->SetSize({60, 60});
}

}  // namespace vym
