#include "chapter/end/RecomendStoryIcon.h"

#include "engine/app/Contains.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void RecomendStoryIcon::Describe(Description<RecomendStoryIcon, Component>& it) {
  it.Fields(FIELD(thumbnail), FIELD(storyName), FIELD(newTag)).Operations(OPERATION(OnTap));
}
REGISTER(RecomendStoryIcon);

void RecomendStoryIcon::SetInfo(int _story, ActionWith<int> _onTap) {
  story = _story;
  onTap = std::move(_onTap);
  if (auto config = GameConstants::ResolveStoryConfig(story)) config->SetThumbnail(thumbnail);
  LocalizeConstants::SetCentredText(storyName, LocalizeConstants::StoryLocalized(story));
  newTag->SetActive(Contains(GameData::gameConfigManager->gameConfig().newStories, story));
}

}  // namespace vym
