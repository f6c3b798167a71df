#include "browse/opening/StoryStartInfoPopup.h"

#include "analytics/events/StoryLaunchEvents.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void StoryStartInfoPopup::Describe(Description<StoryStartInfoPopup, MessagePopup>& it) {
  it.Fields(FIELD(storyImage), FIELD(categoryName)).Operations(OPERATION(OnPlay), OPERATION(OnCloseTap));
}
REGISTER(StoryStartInfoPopup);

void StoryStartInfoPopup::SetInfo(int _storyID, Action _onPlay, const std::string& _source) {
  onPlay = std::move(_onPlay);
  storyID = _storyID;
  source = _source;
  auto config = GameConstants::ResolveStoryConfig(_storyID);
  categoryName->SetText(TextLocalization::Get(GameConstants::GetGenreDisplayKey(config)));
  SetTexts(LocalizeConstants::StoryLocalized(_storyID),
           TextLocalization::Get(fmt::format("story_description_{}", _storyID)), "");
  if (config) config->SetIntroImage(1, storyImage, false);
}

void StoryStartInfoPopup::Show() {
  MessagePopup::Show();
  StoryLaunchEvents::StoryStartInfoEvents("shown", source, "auto", "", storyID);
}

// What it opens is already there when this one goes.
void StoryStartInfoPopup::OnPlay() {
  onPlay();
  CloseThis("play");
}

void StoryStartInfoPopup::CloseThis(const std::string& closeSource) {
  Popup::Close();
  StoryLaunchEvents::StoryStartInfoEvents("tap", source, "auto", closeSource, storyID);
}

}  // namespace vym
