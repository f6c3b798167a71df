#include "browse/home/popups/WhatsNewPopup.h"

#include "analytics/events/HomeEvents.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void WhatsNewPopup::Describe(Description<WhatsNewPopup, Popup>& it) {
  it.Fields(FIELD(BannerImage), FIELD(titleText), FIELD(categoryName), FIELD(descriptionText))
      .Operations(OPERATION(OnPlay));
}
REGISTER(WhatsNewPopup);

void WhatsNewPopup::SetInfo(int story, Action _onPlay, Action _onCancel) {
  storyID = story;
  onPlay = std::move(_onPlay);
  onCancel = std::move(_onCancel);
  auto config = G::ResolveStoryConfig(story);
  if (config) config->SetIntroImage(1, BannerImage, false);
  LocalizeConstants::SetDescription(titleText, LocalizeConstants::StoryLocalized(story));
  categoryName->SetKey(G::GetGenreDisplayKey(config));
  descriptionText->SetKey(fmt::format("story{}_whatsnew", story));
}

void WhatsNewPopup::Show() {
  Popup::Show();
  G::SetWhatsNewStories();
  GameData::Save(false);
  HomeEvents::TriggerWhatsNewEvents("shown", storyID);
}

void WhatsNewPopup::OnPlay() {
  HomeEvents::TriggerWhatsNewEvents("play", storyID);
  StoryPlayHandler::OnPlayStory(storyID, "whatsnew_popup");
  onPlay();
  Popup::Close();
}

void WhatsNewPopup::Close() {
  Popup::Close();
  onCancel();
  HomeEvents::TriggerWhatsNewEvents("close", storyID);
}

}  // namespace vym
