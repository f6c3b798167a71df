/*
 * Tells the player that a story lacks their language and passes on whether they go on without it.
 * SetInfo fills the picture and three texts, Show reports the popup, and each way out ends in
 * Respond, which reports the button, raises the answer and closes. SetInfo goes first, because the
 * events use the language it stores.
 */
#include "ui/popups/LanguageNotAvailablePopup.h"

#include "analytics/VymFireBaseHelper.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "state/GameConstants.h"
#include "ui/texts/LanguageManager.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void LanguageNotAvailablePopup::Describe(Description<LanguageNotAvailablePopup, MessagePopup>& it) {
  it.Fields(FIELD(StoryIcon), FIELD(noLanguagePopupText), FIELD(noLanguagePopupText2),
            FIELD(noLanguagePopupText3))
      .Operations(OPERATION(OnYes), OPERATION(OnNo), OPERATION(CloseTap));
}
REGISTER(LanguageNotAvailablePopup);

void LanguageNotAvailablePopup::SetInfo(const std::string& _language, int _storyNumber) {
  language = _language;
  // Without a config the icon keeps the picture it has.
  if (auto story = GameConstants::ResolveStoryConfig(_storyNumber)) {
    story->SetIntroImage(1, StoryIcon, false);
  }
  std::string name = LocalizeConstants::StoryLocalized(_storyNumber);
  // Fetches the text of a key, fills in its placeholders and hands it to the label.
  auto show = [&](Label* label, const char* key) {
    std::string text = TextLocalization::Get(key);
    // A fresh copy for each text: the non-breaking spaces go only into a name that stands in an
    // Arabic text.
    std::string whole = name;
    // Between right-to-left words, a name that is broken would be read from its second line.
    if (LocalizeConstants::ContainsArabic(text)) Letters::Replace(whole, " ", "\u00a0");
    Letters::Replace(text, "{name}", whole);
    // The player reads the language's name from the map, while events carry the stored value
    // itself.
    Letters::Replace(text, "{language}", LanguageMap::Shipped().NameOf(language));
    LocalizeConstants::SetDescription(label, text);
  };
  show(noLanguagePopupText, "nolanguage_unavailable");
  show(noLanguagePopupText2, "thankyou_for_understanding");
  show(noLanguagePopupText3, "changeto_English_toplay");
}

void LanguageNotAvailablePopup::Show() {
  TriggerLanguageNoAvailEvents("shown", "");
  MessagePopup::Show();
}

void LanguageNotAvailablePopup::Respond(const std::string& button, bool response) {
  TriggerLanguageNoAvailEvents("tap", button);
  // Raised before closing; only the yes button sends true, while no, close and back send false.
  LanguageManager::OnNoLanguageAvailableResponse->Raise(response);
  // Close of this class would call Respond again and answer a second time, so the base is called.
  Popup::Close();
}

void LanguageNotAvailablePopup::TriggerLanguageNoAvailEvents(const std::string& action,
                                                             const std::string& button_name) const {
  // Show passes an empty button name, Respond the one that was used.
  VymFireBaseHelper::LogFireBaseEvent("display_lang_unavail_popup",
                                      {{"content_name", GameConstants::GetLastPlayedContentName()},
                                       {"action", action},
                                       {"button_name", button_name, Optional},
                                       {"language", language}});
}

}  // namespace vym
