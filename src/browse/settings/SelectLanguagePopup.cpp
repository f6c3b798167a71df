#include "browse/settings/SelectLanguagePopup.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/app/LaunchEvents.h"
#include "browse/opening/ChapterDetailsUI.h"
#include "browse/settings/SettingsUIScript.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Toggle.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/Place.h"
#include "ui/SceneUtils.h"
#include "ui/popups/LanguageAvailablePopup.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/texts/LanguageManager.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void SelectLanguagePopup::Describe(Description<SelectLanguagePopup, Popup>& it) { it.Fields(FIELD(rows)); }
REGISTER(SelectLanguagePopup);

void SelectLanguagePopup::Created() {
  Template row = Template::Find("UI/LanguageToggle");
  for (const LanguageData& language : LanguageMap::Shipped().languageData) {
    auto* toggle = row.Instantiate<Toggle>(rows);
    toggle->node->name = language.language;
    toggle->node->GetBelow<Label>()->SetText(LanguageMap::Shipped().NameOf(language.language));
    toggle->changed.Add({this, &SelectLanguagePopup::ChangeLanguage, language.language});
  }
}

void SelectLanguagePopup::Show() {
  LaunchEvents::SelectLanguageEvents("shown", SettingsUIScript::GetPopupSource());
  SetLanguage();
  Popup::Show();
}

// A language that the list doesn't have was kept by another version of the game.
void SelectLanguagePopup::SetLanguage() {
  if (!rows->Find(*G::currentLanguage)) G::ChangeLanguage("English");
  for (Toggle* toggle : rows->AllBelow<Toggle>(Hidden::Too))
    toggle->SetSilently(toggle->node->name == *G::currentLanguage);
}

void SelectLanguagePopup::ChangeLanguage(std::string language, bool on) {
  if (!on) return;
  LaunchEvents::SelectLanguageEvents("tap", SettingsUIScript::GetPopupSource(), language);
  if (language == *G::currentLanguage) return;
  tempSelectedLanguage = language;
  ShowPopup();
}

void SelectLanguagePopup::ShowPopup() {
  std::string scene = Letters::Lower(Scenes::ActiveName());
  bool showsStory = scene.find("story") != scene.npos || scene.find("startscreen") != scene.npos ||
                    scene.find("endscreen") != scene.npos;
  int story = Place::Topic().story;
  if (showsStory && !LanguageManager::IsLanguageAvailable(story, tempSelectedLanguage)) {
    tempSelectedLanguage = "English";
    LanguageManager::OnNoLanguageAvailableResponse->AddOnce(
        {this, &SelectLanguagePopup::OnNoLanguageResponse});
    return;
  }
  Action apply{this, &SelectLanguagePopup::ApplyLanguageChange};
  Action cancel{this, &SelectLanguagePopup::CancelLanguageChange};
  std::string question =
      LocalizeConstants::Filled("change_language_game", LanguageMap::Shipped().NameOf(tempSelectedLanguage));
  PopupManager& popups = PopupManager::Instance();
  if (G::IsStoryPlayScene()) {
    auto* popup = popups.Open<LanguageAvailablePopup>("LanguageAvailablePopup");
    if (!popup) return;
    popup->SetInfo(question, story, apply, cancel, tempSelectedLanguage);
    popup->Show();
  } else if (auto* popup = popups.Open<YesNoEmoticonPopup>("ChangeLanguagePopup")) {
    // Its "yes", the close button and the back key keep the language.
    popup->SetInfo(TextLocalization::Get("language_change"), question, cancel, apply,
                   TextLocalization::Get("noexit"), TextLocalization::Get("yesexit"));
    popup->SwapActions();
    popup->SetEmoticon(EMOTICON_TYPE::THUMBS_UP);
    popup->Show();
  }
}

// Whoever reads in English already goes on where they are.
void SelectLanguagePopup::OnNoLanguageResponse(bool response) {
  if (response && *G::currentLanguage != tempSelectedLanguage) return ApplyLanguageChange();
  CancelLanguageChange();
  if (response) PopupManager::Instance().CloseAllPopups();
}

// The screen comes again, laid out for the new language; a chapter from its last save point.
void SelectLanguagePopup::ApplyLanguageChange() {
  if (PopupManager::Instance().GetPopupOfType<ChapterDetailsUI>())
    return CancelLanguageChange();  // it is left
  G::ChangeLanguage(tempSelectedLanguage);
  SetLanguage();
  VymFireBaseHelper::LogFireBaseEvent("language", {{"change_language", *G::currentLanguage}});
  VymFireBaseHelper::LogFireBaseEvent("select_language", {{"change_language", *G::currentLanguage}});
  GameData::Save(false);
  SceneUtils::LoadScene(Scenes::ActiveName(), ActionWith<std::string>::Free(&onSceneLoad));
}

void SelectLanguagePopup::Close() {
  LaunchEvents::SelectLanguageEvents("tap", SettingsUIScript::GetPopupSource(), "", "close");
  Popup::Close();
}

}  // namespace vym
