#include "browse/home/popups/ComingSoonPopup.h"

#include "analytics/VymFireBaseHelper.h"
#include "browse/home/SocialMediaOpener.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ComingSoonPopup::Describe(Description<ComingSoonPopup, Popup>& it) {
  it.Fields(FIELD(comingSoonThumb), FIELD(comingSoonTitle), FIELD(comingSoonStory), FIELD(comingSoonGenre),
            FIELD(comingSoonButton), FIELD(registered))
      .Operations(OPERATION(Notify), OPERATION(Close));
}
REGISTER(ComingSoonPopup);

void ComingSoonPopup::Open(int storyID) {
  if (auto* popup = PopupManager::Instance().Open<ComingSoonPopup>("ComingSoonPopup")) {
    popup->SetInfo(storyID);
    popup->Show();
  }
}

// A story that is out elsewhere has no line of its own for this: its description stands in.
static std::string AboutAnnounced(int story) {
  std::string key = fmt::format("s{}_coming_soon", story);
  return TextLocalization::Get(TextLocalization::Exists(key) ? key
                                                             : fmt::format("story_description_{}", story));
}

void ComingSoonPopup::SetInfo(int story) {
  name = G::getStoryName(story);
  auto config = G::ResolveStoryConfig(story);
  if (config) config->SetIntroImage(1, comingSoonThumb, false);
  comingSoonGenre->SetText(TextLocalization::Get(G::GetGenreDisplayKey(config)));
  LocalizeConstants::SetCentredText(comingSoonTitle, LocalizeConstants::StoryLocalized(story));
  LocalizeConstants::SetCentredText(comingSoonStory, AboutAnnounced(story));
  ShowRegistered();
  SocialMediaOpener::StorySource = name;
}

void ComingSoonPopup::ShowRegistered() {
  bool isRegistered = G::isComingSoonRegistered(name);
  comingSoonButton->node->SetActive(!isRegistered);
  registered->SetActive(isRegistered);
}

void ComingSoonPopup::Tell(const std::string& action) const {
  VymFireBaseHelper::LogFireBaseEvent("coming_soon", {{"content_name", name}, {"action", action}});
}

void ComingSoonPopup::Show() {
  Popup::Show();
  Tell("open");
}

void ComingSoonPopup::Notify() {
  G::RegisterComingSoon(name);
  GameData::Save(true);
  ShowRegistered();
  Tell("notify_me");
  Tell("insta");
}

void ComingSoonPopup::Close() {
  Popup::Close();
  Tell("close");
  SocialMediaOpener::StorySource->clear();
}

}  // namespace vym
