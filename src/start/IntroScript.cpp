#include "start/IntroScript.h"

#include "accounts/PlatformProgress.h"
#include "ads/VymFirebaseMessaging.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/app/LaunchEvents.h"
#include "chapter/play/GameSound.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/picture/Drawing.h"
#include "engine/template/Describe.h"
#include "engine/template/FieldText.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Button.h"
#include "remote/catalogue/StoryImagesCaching.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/TimeHelper.h"
#include "services/Device.h"
#include "start/GameManager.h"
#include "start/InternetCheckerHome.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/KeyOptimization.h"
#include "state/ProgressionData.h"
#include "state/StoreConstants.h"
#include "ui/SceneUtils.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoPopup.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void IntroScript::Describe(Description<IntroScript, Component>& it) {
  it.Fields(FIELD(spinnerObject), FIELD(playPanel), FIELD(getSetText), FIELD(tapToContinue))
      .Operations(OPERATION(Continue), OPERATION(OnTermsOfService), OPERATION(OnPrivacyPolicy));
}
REGISTER(IntroScript);

void IntroScript::Started() {
  ChooseLayout();
  if (!std::exchange(*PNSInited, true)) After(0.1, {this, &IntroScript::SetUpMessaging});
  KeepBooks();
  RewardUpdate();
  SetRelayClock();
  if (isFirstTimeLoadForSession) BeginSession();
}

void IntroScript::ChooseLayout() {
  bool hasPlayed = GameConstants::askLocationPermission.Exists();
  spinnerObject->SetActive(false);
  playPanel->SetActive(!hasPlayed);
  getSetText->SetActive(!hasPlayed);
  tapToContinue->node->SetActive(hasPlayed);
  if (hasPlayed) continuing = After(5, {this, &IntroScript::Continue});
}

// The player is asked once whether notifications may come.
void IntroScript::SetUpMessaging() {
  VymFirebaseMessaging* messaging = VymFirebaseMessaging::Instance();
  if (!messaging) return;
  messaging->SetupMessaging();
  static const OnDevice<int> wasAsked{"pns_requested"};
  if (wasAsked.Exists()) return;
  messaging->EnableMessaging();
  wasAsked = 1;
}

void IntroScript::KeepBooks() {
  static const OnDevice<int> wasTold{"display_ftue_intro_screen"}, isKnown{"newUser"},
      chapterListUpdated{"ChapterListUpdated"};
  if (!wasTold.Exists()) {
    VymFireBaseHelper::LogFireBaseEvent("display_ftue_intro_screen", {"shown", "shown"}, false);
    wasTold = 1;
  }
  if (!isKnown.Exists() && !In(Store::Synced).HasKey(isKnown.Key())) {
    chapterListUpdated = 1;
    KeyOptimization::IsDone = 1;
    isKnown = 1;
    GameConstants::SetWhatsNewStories();
  }
}

// A little thank-you to who comes back with a newer version. It waits for their progress: with another
// device's it would be lost.
void IntroScript::RewardUpdate() {
  if (!GameData::progressionData->IsSettled()) return;
  static const OnDevice<std::string> rewardedVersion{"update_reward"};
  std::string version = DynamicConstants::AppVersion(), rewarded = rewardedVersion;
  bool isVersion = !rewarded.empty() && rewarded.find_first_not_of("0123456789.") == std::string::npos;
  if (isVersion && Numbers::CompareVersions(rewarded, version) < 0) {
    StoreConstants::Earn({DynamicConstants::AppUpdateReward, Reward::Type::COIN});
  }
  if (rewarded == version) return;
  rewardedVersion = version;
  GameData::Save(true);  // together: the mark alone would cost the reward
}

// Earlier versions could leave the last claim in the future.
void IntroScript::SetRelayClock() {
  static const OnDevice<int> wasSet{"v16_9_relay_update"};
  if (wasSet.Exists()) return;
  wasSet = 1;
  int64_t now = ServerTimeManager::NOW();
  if (DateTime::FromUnix(now) < GameConstants::GetRelayRewardsLastClaimDate().AddMinutes(30)) {
    GameConstants::SetRelayRewardsLastClaimDate(std::to_string(now));
  }
}

void IntroScript::BeginSession() {
  GameManager::Instance()->InitNativeLogin();
  LimitFrames();
  ApplySound();
  UpdateStoryCompleteList();
  if (auto* images = StoryImagesCaching::Instance()) images->HandleStoryConfigDownload();
  Template::Find("UI/Popups/ChapterSelectionPopup");  // nobody waits for it at their first tap on a story
}

// Small devices keep up with fewer.
void IntroScript::LimitFrames() { App::FramesPerSecond = services::Device::Memory() <= 1280 ? 45 : 60; }

void IntroScript::ApplySound() {
  if (!GameSound::ingamesound.Exists()) GameSound::ingamesound = "on";
  SoundManager::ApplySetting();
}

void IntroScript::UpdateStoryCompleteList() {
  static const OnDevice<int> wasUpdated{"StoryCompleteListUpdated"};
  if (wasUpdated.Exists()) return;
  wasUpdated = 1;
  for (int story : GameData::gameConfigManager->GetAllStories()) {
    int chapters = DynamicConstants::totalStoryChapters(story);
    int completed = GameConstants::GetLevelProgress(story, LevelProgress::TYPE::COMPLETED);
    if (chapters > 0 && completed >= chapters) GameConstants::AddtoStoryCompleteList(story);
  }
}

void IntroScript::Continue() {
  Drawing::Dissolve(0.15f);
  spinnerObject->SetActive(true);
  playPanel->SetActive(false);
  getSetText->SetActive(false);
  tapToContinue->node->SetActive(false);
  continuing.Stop();
  if (!GameConstants::askLocationPermission) {
    GameConstants::askLocationPermission = true;
    GameData::Save(true);  // the next launch goes on by itself, whatever happens to this one
  }
  if (GameConstants::FTUEvents == 1)
    VymFireBaseHelper::LogFireBaseEvent("ftue_intro_screen", {"tap", "tap"}, false);
  if (!GameConstants::isTapToContinueTapped) {
    GameConstants::isTapToContinueTapped = true;
    VymFireBaseHelper::LogFireBaseEvent("tap_to_continue", {"tap", "tap"}, false);
  }
  isFirstTimeLoadForSession = false;
  Start(GoOn());
}

// A new installation may find progress with the device's services. It has to be there before anybody plays.
Task IntroScript::GoOn() {
  double end = Clock::Real() + 5;
  bool isNew = PlatformProgress::IsExpected() && (*GameConstants::StartedStoryList).empty();
  while (isNew && !GameManager::NativeCloudLoadSettled && Clock::Real() < end) co_await NextFrame();
  GotoStorySelect();
}

void IntroScript::GotoStorySelect() {
  if (GameConstants::NetAvailable()) {
    SceneUtils::GoHome();
  } else if (auto* notice = PopupManager::Instance().Open<InternetCheckerHome>("InternetCheckerHome")) {
    notice->SetInfo({this, &IntroScript::GotoStorySelect});
    notice->Show();
  }
  GameData::Save(true);
}

bool IntroScript::OnBackKey() {
  ShowExitPopup();
  return true;
}

void IntroScript::ShowExitPopup() {
  PopupManager& popups = PopupManager::Instance();
  if (isFirstTimeLoadForSession || popups.GetPopupOfType<YesNoPopup>()) return;
  continuing.Stop();
  auto* question = popups.Open<YesNoPopup>("ExitPopup");
  if (!question) return;
  using Texts = TextLocalization;
  question->SetInfoParamNo(Texts::Get("please_dont_go"), Texts::Get("exit_pop_up"),
                           Action::Free(&IntroScript::OnYes), {this, &IntroScript::OnNo},
                           Texts::Get("yes_small"), Texts::Get("no_small"));
  question->Show();
  LaunchEvents::TriggerExitpopupEvents("shown");
}

void IntroScript::OnYes() {
  LaunchEvents::TriggerExitpopupEvents("tap", "yes");
  App::Quit();
}

void IntroScript::OnNo(std::string button_name) {
  LaunchEvents::TriggerExitpopupEvents("tap", button_name);
  continuing = After(3, {this, &IntroScript::Continue});
}

}  // namespace vym
