#include "browse/home/UpdateStoryIcon.h"

#include "browse/home/DefaultThumbnailUI.h"
#include "engine/template/Describe.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameConstants.h"
#include "ui/IntroImageHolder.h"

using namespace engine;

namespace vym {

void UpdateStoryIcon::Describe(Description<UpdateStoryIcon, Component>&) {}
REGISTER(UpdateStoryIcon);

void UpdateStoryIcon::SetInfo(int story, Image* widget, int storyPart, StoryImagesCaching::AssetType kind) {
  storyID = story;
  image = widget;
  part = storyPart;
  type = kind;
}

void UpdateStoryIcon::Enabled() {
  StoryConfigManager::onStoryConfigUpdate->Add({this, &UpdateStoryIcon::OnStoryConfigUpdated});
}
void UpdateStoryIcon::Disabled() {
  StoryConfigManager::onStoryConfigUpdate->Remove({this, &UpdateStoryIcon::OnStoryConfigUpdated});
}

void UpdateStoryIcon::OnStoryConfigUpdated(int story) {
  auto config = story == storyID && image ? GameConstants::GetStoryConfig(story) : nullptr;
  if (!config) return;
  bool isBlurred = image->node->GetBelow<IntroImageHolder>(Hidden::Too) != nullptr;
  StoryConfig::ApplyImage(config->GetImage(type, part), image, isBlurred);
  DefaultThumbnailUI::HideBelow(image);
}

}  // namespace vym
