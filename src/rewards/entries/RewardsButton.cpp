#include "rewards/entries/RewardsButton.h"

#include "analytics/events/InChapterEvents.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "rewards/hub/RewardsPopup.h"

using namespace engine;

namespace vym {

void RewardsButton::Describe(Description<RewardsButton, Component>& it) {
  it.Fields(FIELD(source)).Operations(OPERATION(OnClick));
}
REGISTER(RewardsButton);

void RewardsButton::Created() {
  if (!RewardsPopup::IsThere()) node->SetActive(false);
}

// The settings lie above many screens.
static std::string HubSourceOf(const std::string& source) {
  if (source != "setting_popup") return source;
  std::string scene = Scenes::ActiveName();
  return scene == "_StoriesSelection"  ? "settings_home"
         : scene == "ChapterEndScreen" ? "settings_levelend"
                                       : "pause_settings";
}

void RewardsButton::OnClick() {
  RewardsPopup::Open(HubSourceOf(source));
  InChapterEvents::TriggerTapScreenEvents("rewards", source);
}

}  // namespace vym
