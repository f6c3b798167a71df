/*
 * Asks whether to change the language and reports each step to analytics. SetInfo stores the two
 * actions and the language, Show reports the popup, and then ChangeLanguage runs the yes action or
 * Refuse the no action. SetInfo has to come before Show, because the events carry the language.
 */
#include "ui/popups/LanguageAvailablePopup.h"

#include "analytics/events/StoryNoticeEvents.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void LanguageAvailablePopup::Describe(Description<LanguageAvailablePopup, MessagePopup>& it) {
  it.Fields(FIELD(StoryIcon), FIELD(LanguagePopupText), FIELD(defaultImage))
      .Operations(OPERATION(ChangeLanguage), OPERATION(Cancel), OPERATION(CloseButton));
}
REGISTER(LanguageAvailablePopup);

void LanguageAvailablePopup::SetInfo(const std::string& PopupText, int _storyNumber, Action yesEvent,
                                     Action noEvent, const std::string& language) {
  YesEvent = std::move(yesEvent);
  NoEvent = std::move(noEvent);
  changeLanguage = language;
  bool atHome = Scenes::ActiveName().find("_StoriesSelection") != std::string::npos;
  // On the story selection no story is looked up; there, and when the lookup finds none, the
  // default picture stands in.
  auto story = atHome ? nullptr : GameConstants::ResolveStoryConfig(_storyNumber);
  story ? story->SetIntroImage(1, StoryIcon, false) : StoryIcon->SetSprite(defaultImage);
  LocalizeConstants::SetDescription(LanguagePopupText, PopupText);
}

void LanguageAvailablePopup::Show() {
  StoryNoticeEvents::TriggerChangeLanguagePopupEvents("shown", changeLanguage, "");
  MessagePopup::Show();
}

void LanguageAvailablePopup::ChangeLanguage() {
  StoryNoticeEvents::TriggerChangeLanguagePopupEvents("tap", changeLanguage, "yes");
  // Does not close the popup, unlike Refuse.
  YesEvent();
}

void LanguageAvailablePopup::Refuse(const std::string& button) {
  StoryNoticeEvents::TriggerChangeLanguagePopupEvents("tap", changeLanguage, button);
  NoEvent();
  // The base is named outright, since this class's own Close calls Refuse and would come back here
  // without end.
  Popup::Close();
}

}  // namespace vym
