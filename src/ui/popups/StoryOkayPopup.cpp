#include "ui/popups/StoryOkayPopup.h"

#include "analytics/events/StoryNoticeEvents.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void StoryOkayPopup::Describe(Description<StoryOkayPopup, MessagePopup>& it) {
  it.Fields(FIELD(storyImage), FIELD(okayText)).Operations(OPERATION(OnOkay));
}
REGISTER(StoryOkayPopup);

void StoryOkayPopup::SetInfo(const StoryConfig& config, const std::string& title, const std::string& desc,
                             const std::string& PopupSource, Action okEvent, const std::string& okay,
                             const std::string& language) {
  source = PopupSource;
  OKEvent = std::move(okEvent);
  config.SetIntroImage(1, storyImage, false);
  okayText->SetText(okay.empty() ? TextLocalization::Get("okay") : okay);
  SetTexts(title, desc, language);
  StoryNoticeEvents::DisaplayIncompletePart("shown", "", source);
}

void StoryOkayPopup::OnOkay() {
  GameConstants::StartLevelSource = "incomplete_part_2_popup_playnow";
  OKEvent();
  if (source == "story_landing_page") StoryNoticeEvents::StoryLandingPopupEvents("tap", "yes");
  StoryNoticeEvents::DisaplayIncompletePart("tap", source == "pause" ? "resume" : "playnow", source);
  Popup::Close();
}

void StoryOkayPopup::Close() {
  if (GameConstants::IsStoryPlayScene()) OKEvent();
  if (source == "story_landing_page") StoryNoticeEvents::StoryLandingPopupEvents("tap", "no");
  StoryNoticeEvents::DisaplayIncompletePart("tap", "close", source);
  Popup::Close();
}

}  // namespace vym
