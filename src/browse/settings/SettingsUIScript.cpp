#include "browse/settings/SettingsUIScript.h"

#include "accounts/popups/LoginPopup.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/InChapterEvents.h"
#include "browse/settings/SelectLanguagePopup.h"
#include "chapter/end/FeedbackUIScript.h"
#include "chapter/play/GameSound.h"
#include "chapter/play/PauseUIScript.h"
#include "economy/offers/RemoveAdsPopup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toast.h"
#include "services/Clipboard.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"
#include "story/lines/AutoPlay.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void SettingsUIScript::Describe(Description<SettingsUIScript, Popup>& it) {
  it.Fields(FIELD(Sound), FIELD(autoPlaySlider), FIELD(userID), FIELD(chosenLanguage), FIELD(loginPanel),
            FIELD(profilePanel), FIELD(accountPanel), FIELD(nameText), FIELD(profilePic), FIELD(feedbackRow))
      .Operations(OPERATION(OnSoundToggle), OPERATION(OnAutoPlayChange), OPERATION(ShowLanguagePopup),
                  OPERATION(OnSignIn), OPERATION(OnShowAchievements), OPERATION(RemoveAds),
                  OPERATION(OnFeedback), OPERATION(OnPrivacyPolicy), OPERATION(TermsOfService),
                  OPERATION(OnCopyUserID));
}
REGISTER(SettingsUIScript);

void SettingsUIScript::SetInfo() {
  autoPlaySlider->SetSilently(AutoPlay::AutoPlaySpeed);
  std::string idName = TextLocalization::Get("user_id"), idStart = G::FirebaseUserID->substr(0, 8);
  userID->SetText(G::currentLanguage == "Arabic" ? fmt::format("{} :{}", idStart, idName)
                                                 : fmt::format("{}: {}", idName, idStart));
  chosenLanguage->SetText(LanguageMap::Shipped().NameOf(G::currentLanguage));
  Sound->SetSilently(GameSound::IsOn());
  bool isReading = G::IsStoryPlayScene() || Scenes::ActiveName() == "ChapterEndScreen";
  feedbackRow->SetActive(isReading && FeedbackUIScript::HasAddress());
  auto platform = GameManager::GetFirebaseLoggedInPlatform();
  platform == SocialManager::Type::NONE ? SetLoginPanel() : SetProfilePanel(platform);
}

static bool HasAccountButtons() {
  return Scenes::ActiveName() == "_StoriesSelection" || Scenes::ActiveName() == "ChapterEndScreen";
}

void SettingsUIScript::SetLoginPanel() {
  loginPanel->SetActive(HasAccountButtons());
  profilePanel->SetActive(false);
  accountPanel->SetActive(false);
  nameText->node->SetActive(false);
  profilePic->SetSprite(defaultProfileSprite);
}

void SettingsUIScript::SetProfilePanel(SocialManager::Type platform) {
  loginPanel->SetActive(false);
  profilePanel->SetActive(HasAccountButtons());
  accountPanel->SetActive(true);
  profilePic->SetSprite(defaultProfileSprite);
  UserInfo* user = SocialManager::Instance().GetUserInfo(platform);
  nameText->node->SetActive(user);
  if (!user) return;
  nameText->SetText(user->displayName);
  GameManager::Instance()->Start(UserInfo::SetProfilePic(*user, profilePic));
}

void SettingsUIScript::Show() {
  SetInfo();
  triggerOpenSettings("shown");
  Popup::Show();
}

void SettingsUIScript::Close() {
  triggerOpenSettings("close");
  Popup::Close();
}

void SettingsUIScript::Created() { defaultProfileSprite = profilePic->GetSprite(); }

void SettingsUIScript::Enabled() {
  GameConstants::isSettingsPopup = true;
  LoginHandler::onLoginSuccess->Add({this, &SettingsUIScript::SetProfilePanel});
  LoginHandler::onLogoutCallback->Add({this, &SettingsUIScript::SetInfo});
  // The account's id counts from then on.
  GameManager::OnLoginProcessComplete->Add({this, &SettingsUIScript::SetInfo});
  ProgressionData::OnProgressionDataUpdated->Add({this, &SettingsUIScript::SetInfo});
}

void SettingsUIScript::Disabled() {
  GameConstants::isSettingsPopup = false;
  LoginHandler::onLoginSuccess->Remove({this, &SettingsUIScript::SetProfilePanel});
  LoginHandler::onLogoutCallback->Remove({this, &SettingsUIScript::SetInfo});
  GameManager::OnLoginProcessComplete->Remove({this, &SettingsUIScript::SetInfo});
  ProgressionData::OnProgressionDataUpdated->Remove({this, &SettingsUIScript::SetInfo});
  GameData::Save(true);
}

// --- What can be set

void SettingsUIScript::OnSoundToggle() { GameSound::Toggle("settings"); }

void SettingsUIScript::OnAutoPlayChange(float value) {
  AutoPlay::AutoPlaySpeed = value;
  AutoPlay::UpdateAutoPlaySpeed();
  if (auto* pause = PopupManager::Instance().GetPopupOfType<PauseUIScript>()) pause->ShowAutoPlaySpeed();
  VymFireBaseHelper::LogFireBaseEvent(
      "autoplay_settings", {{"speed", value}, {"story_type", EventContext::GetCurrentStoryType()}});
  InChapterEvents::TriggerTapScreenEvents(fmt::format("autoplay_{:g}", value), GetSource());
}

void SettingsUIScript::ShowLanguagePopup() {
  if (auto* languages = PopupManager::Instance().Open<SelectLanguagePopup>("SelectLanguagePopup")) {
    languages->Show();
  }
}

// --- Where it leads

void SettingsUIScript::OnSignIn() {
  auto* invitation = PopupManager::Instance().Open<LoginPopup>("LoginPopup");
  if (!invitation) return;
  invitation->SetInfo({});
  invitation->Show();
}

void SettingsUIScript::OnShowAchievements() {
  if (G::isNetConnected(Scenes::ActiveName())) {
    SocialManager::Instance().ShowAchievements(SocialManager::Type::GPGS);
  }
  InChapterEvents::TriggerTapScreenEvents("achievements", GetSource());
}

void SettingsUIScript::RemoveAds() { RemoveAdsPopup::Open("ingame_button_tap"); }

void SettingsUIScript::OnFeedback() {
  if (auto* form = PopupManager::Instance().Open<FeedbackUIScript>("FeedbackPopup")) {
    form->SetInfo({}, GetSource());
    form->Show();
  }
  InChapterEvents::TriggerTapScreenEvents("feedback", GetSource());
}

void SettingsUIScript::OnPrivacyPolicy() {
  LegalPages::OpenPrivacyPolicy();
  InChapterEvents::TriggerTapScreenEvents("privacy_policy", GetSource());
}

void SettingsUIScript::TermsOfService() {
  LegalPages::OpenTermsOfService();
  InChapterEvents::TriggerTapScreenEvents("terms_of_service", GetSource());
}

void SettingsUIScript::OnCopyUserID() {
  if ((*G::FirebaseUserID).empty()) return;
  services::Clipboard::Copy(G::FirebaseUserID);
  Toast::Show(TextLocalization::Get("invitation_copied"));
  InChapterEvents::TriggerTapScreenEvents("copy_uid", GetSource());
}

// --- What events say

std::string SettingsUIScript::GetSource() {
  std::string scene = Scenes::ActiveName();
  if (G::isStoreLoaded) return "store_settings";
  if (scene.starts_with("Story")) return "pause_settings";
  if (scene == "ChapterEndScreen") return "levelend_settings";
  return scene == "_StoriesSelection" ? "home_settings" : "settings";
}

// The store lies on top of a scene, which counts.
void SettingsUIScript::triggerOpenSettings(const std::string& action) {
  struct Screen {
    const char *scene, *popupSource, *source;
  };
  static constexpr Screen screens[] = {{"_StoriesSelection", "home_settings", "story_screen"},
                                       {"ChapterStartScreen", "levelselect_settings", "level_select"},
                                       {"ChapterEndScreen", "levelend_settings", "end_screen"},
                                       {"", "pause_settings", "pause"}};
  auto here = std::ranges::find_if(
      screens, [](const Screen& one) { return !*one.scene || Scenes::IsLoaded(one.scene); });
  PopupSource = here->popupSource;
  VymFireBaseHelper::LogFireBaseEvent("open_settings",
                                      {{"source", here->source},
                                       {"content_name", EventContext::StoryPartName(EventContext::Told())},
                                       {"level", G::LastActiveCombinedChapter},
                                       {"story_type", EventContext::GetCurrentStoryType()},
                                       {"action", action}});
}

}  // namespace vym
