#include "browse/home/popups/FTUEStoryPanel.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void FTUEStoryPanel::Describe(Description<FTUEStoryPanel, Component>& it) {
  it.Fields(FIELD(storyImage), FIELD(storyTitle), FIELD(genreText), FIELD(miniStoryTag))
      .Operations(OPERATION(OnPlay));
}
REGISTER(FTUEStoryPanel);

void FTUEStoryPanel::SetInfo(int story, ActionWith<int> clickAction) {
  StoryID = story;
  onClickAction = std::move(clickAction);
  node->name = fmt::format("Story{}", story);
  LocalizeConstants::SetDescription(storyTitle, LocalizeConstants::StoryLocalized(story));
  auto config = G::ResolveStoryConfig(story);
  if (config) config->SetBanner(1, storyImage);
  genreText->SetKey(G::GetGenreDisplayKey(config));
  miniStoryTag->SetActive(config && config->IsMiniStory());
}

void FTUEStoryPanel::OnPlay() {
  G::start_ftue_level_source = "ftue_story_recommendation_popup";
  auto config = G::ResolveStoryConfig(StoryID);
  if (config && config->IsDownloadable() && !G::isNetConnected("ftue_popup")) return;
  onClickAction(StoryID);
}

}  // namespace vym
