#include "browse/home/SocialMediaOpener.h"

#include "analytics/events/HomeEvents.h"
#include "engine/app/Settings.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "services/Links.h"
#include "state/GameConstants.h"
#include "ui/popups/UIManager.h"

using namespace engine;

namespace vym {

void SocialMediaOpener::Describe(Description<SocialMediaOpener, Component>& it) {
  it.Fields(FIELD(DotImage)).Operations(OPERATION(Open));
}
REGISTER(SocialMediaOpener);

void SocialMediaOpener::Started() {
  if (DotImage) DotImage->SetActive(InstagramTapped == 0);
}

void SocialMediaOpener::HideAllRedDots() {
  for (auto* button : Scenes::FindAll<SocialMediaOpener>(Hidden::Too)) {
    if (button->DotImage) button->DotImage->SetActive(false);
  }
}

void SocialMediaOpener::InstagramOpener(bool triggerevent) {
  if (!GameConstants::NetAvailable()) return UIManager::Instance()->ShowNoInternetPopup("insta", {}, "");
  HideAllRedDots();
  InstagramTapped = 1;
  if (triggerevent) HomeEvents::TriggerInstaEvents(node->name, *StorySource);
  services::Links::Open(Settings::Text("socialPage"));
}

}  // namespace vym
