#include "devtools/DevConsole.h"

#include "ads/VymAdHelper.h"
#include "ads/VymFirebaseMessaging.h"
#include "ads/consent/GoogleCMPHandler.h"
#include "browse/home/StorySelectionUIScript.h"
#include "devtools/BuildData.h"
#include "devtools/DeveloperTools.h"
#include "devtools/ItemCostInfo.h"
#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/app/Screen.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "flow/Flowchart.h"
#include "flow/MusicManager.h"
#include "flow/PlayMusic.h"
#include "minigames/objects/ObjectUIManager.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "services/Clipboard.h"
#include "services/Device.h"
#include "services/RemoteValues.h"
#include "services/ads/AdNetwork.h"
#include "services/ads/Consent.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/commands/IngameInterstitialChecker.h"
#include "story/stage/AllBackgrounds.h"
#include "ui/fit/DeviceUtils.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using services::Clipboard;
using services::Device;

// --- The console

void DevConsoleButton::Describe(Description<DevConsoleButton, Component>& it) {
  it.Fields(FIELD(content)).Operations(OPERATION(OnTap));
}
REGISTER(DevConsoleButton);

void DevConsoleButton::OnTap() {
  auto* console = PopupManager::Instance().Open<DevConsolePopup>("DevConsolePopup");
  if (!console) return;
  console->SetInfo({this, &DevConsoleButton::OnConsoleClose});
  console->Show();
  content->SetActive(false);
}

void DevConsolePopup::Describe(Description<DevConsolePopup, Popup>& it) {
  it.Fields(FIELD(tabs)).Operations(OPERATION(ShowTab));
}
REGISTER(DevConsolePopup);

void DevConsolePopup::Show() {
  Popup::Show();
  ShowTab(0);
}

void DevConsolePopup::ShowTab(int number) {
  for (const Ref<Node>& tab : tabs) tab->SetActive(false);
  Node* opened = tabs.at(size_t(number));
  opened->SetActive(true);
  for (Component* part : opened->Components()) {
    if (auto* tab = dynamic_cast<BaseTab*>(part)) tab->SetInfo();
  }
}

// --- General

void GeneralTab::Describe(Description<GeneralTab, Component>& it) {
  it.Fields(FIELD(deviceInfo), FIELD(appInfo), FIELD(userInfo), FIELD(fpsToggle), FIELD(toastToggle),
            FIELD(cmpToggle), FIELD(thumbnailShowTitleToggle), FIELD(continuePlayingThumbsToggle),
            FIELD(continuePlayingProgressToggle))
      .Operations(OPERATION(ToggleFPS), OPERATION(ToastToggle), OPERATION(OnCMPToggle),
                  OPERATION(OnThumbnailShowTitleToggle), OPERATION(OnContinuePlayingThumbsToggle),
                  OPERATION(OnContinuePlayingProgressToggle));
}
REGISTER(GeneralTab);

void GeneralTab::SetInfo() {
  Vec2 screen = Screen::Size();
  float dots = Screen::DotsPerInch();
  deviceInfo->SetText(
      fmt::format("System Language: {}\nDevice Model: {} :: Device Type: {}\nDevice Name: {}\n"
                  "UniqueIdentifier: {}\nScreen=> Width: {} :: Height: {} ::DPI:: {}\n"
                  "System Memory Size: {} :: OS: {}",
                  Device::Language(), Device::Model(), DeviceUtils::GetDeviceType(), Device::Name(),
                  *G::FirebaseUserID, screen.x, screen.y, dots, Device::Memory(), Device::System()));
  appInfo->SetText(fmt::format(
      "Talevora(v{})\nBuild Code :{}\nGameconfig :{} StoryConfig : {}\nGame Language: {}"
      "\nAspectRatio: {:.2f} ScreeSize(inch): {:.1f} {}\nNetwork: {}",
      DynamicConstants::AppVersion(), BuildData::GetBuildCode(),
      GameData::gameConfigManager->gameConfig().version, DynamicConstants::storyConfigInfo().version,
      *G::currentLanguage, DeviceUtils::GetAspectRatio(), std::hypot(screen.x, screen.y) / dots,
      DeviceUtils::GetDeviceType(), DeviceUtils::GetNetworkType()));
  userInfo->SetText("User ID : " + *G::FirebaseUserID);
  fpsToggle->SetSilently(FPSCounter::IsShown());
  toastToggle->SetSilently(G::ToastMessagesStatus);
  cmpToggle->SetSilently(GoogleCMPHandler::IS_DEBUG_GEGOGRAPHY_EEA_ON);
  thumbnailShowTitleToggle->SetSilently(DynamicConstants::ThumbnailShowTitle());
  continuePlayingThumbsToggle->SetSilently(DynamicConstants::ContinuePlayingShowThumbs());
  continuePlayingProgressToggle->SetSilently(DynamicConstants::ContinuePlayingShowProgress());
}

void GeneralTab::ToggleFPS(bool on) { FPSCounter::Show(on); }
void GeneralTab::ToastToggle(bool on) { G::ToastMessagesStatus = on; }
void GeneralTab::OnCMPToggle(bool on) {
  GoogleCMPHandler::USE_DEBUG_MODE = on;
  GoogleCMPHandler::IS_DEBUG_GEGOGRAPHY_EEA_ON = on;
}
void GeneralTab::OnThumbnailShowTitleToggle(bool on) {
  DynamicConstants::SetThumbnailShowTitleDevOverride(on);
}
void GeneralTab::OnContinuePlayingThumbsToggle(bool on) {
  DynamicConstants::SetContinuePlayingShowThumbsDevOverride(on);
}
void GeneralTab::OnContinuePlayingProgressToggle(bool on) {
  DynamicConstants::SetContinuePlayingShowProgressDevOverride(on);
}

// --- Wallet

void WalletTab::Describe(Description<WalletTab, WalletCheats>& it) {
  it.Fields(FIELD(currentCoins), FIELD(currentMoves), FIELD(currentDiamonds));
}
REGISTER(WalletTab);

void WalletTab::SetInfo() {
  currentCoins->SetText(std::to_string(StoreConstants::totalCoins));
  currentMoves->SetText(std::to_string(StoreConstants::totalMoves));
  currentDiamonds->SetText(std::to_string(StoreConstants::totalDiamonds));
}

// --- Ads

void AdsTab::Describe(Description<AdsTab, Component>& it) {
  it.Fields(FIELD(interstitialTimerText), FIELD(infoText), FIELD(cmpText))
      .Operations(OPERATION(OnAdBreak), OPERATION(ShowTerms), OPERATION(ResetConcent),
                  OPERATION(CopyPNSToken), OPERATION(CopyAdvertisingId), OPERATION(ValidateIntegration),
                  OPERATION(LaunchTestSuite));
}
REGISTER(AdsTab);

void AdsTab::SetInfo() {
  cmpText->SetText(fmt::format("Consent={}\nIABTCF={}", GoogleCMPHandler::GetConsent() ? "True" : "False",
                               GoogleCMPHandler::Get_IABTCF_AddtlConsent()));
}

void AdsTab::EachFrame() {
  auto word = [](bool yes) { return yes ? "True" : "False"; };
  interstitialTimerText->SetText(
      fmt::format("Interstitial Not Played Since {}", VymAdHelper::interstitialTimer()));
  infoText->SetText(fmt::format("Ad ID: {}\nInterstitial: {}\nRewardedVideo: {}",
                                G::IRONSOURCE_APPLICATION_KEY(), word(VymAdHelper::IsInterstitialAvailable()),
                                word(services::AdNetwork::IsReady(services::AdNetwork::Kind::Rewarded))));
}

void AdsTab::OnAdBreak() { IngameInterstitialChecker::isAskedFor = true; }
void AdsTab::ShowTerms() { StorySelectionUIScript::ShowVymConcent(); }
void AdsTab::ResetConcent() { services::Consent::Reset(); }

void AdsTab::CopyPNSToken() {
  const std::string& token = VymFirebaseMessaging::GetToken();
  token.empty() ? Log::Info("PNS Token empty") : Clipboard::Copy(token);
}

// Nobody follows a player over several apps here.
void AdsTab::CopyAdvertisingId() { Log::Info("Ad ID error: this device has none"); }
void AdsTab::ValidateIntegration() { Log::Info("The ads are the game's own: there is nothing to integrate"); }
void AdsTab::LaunchTestSuite() { Log::Info("The ads are the game's own: \"service ads\" tries them out"); }

// --- The chapter being played

void GamePlayTab::Describe(Description<GamePlayTab, WalletCheats>& it) {
  it.Fields(FIELD(chapterUnlockToggle), FIELD(prizePetBGCounterHelperToggle), FIELD(endChapterButton),
            FIELD(PlayNextMusicButton), FIELD(TrackName), FIELD(totalKeyCountText))
      .Operations(OPERATION(ToggleAllChapterUnlock), OPERATION(TogglePrizePetBGCounterHelper),
                  OPERATION(OnEndChapter), OPERATION(GetPriceData), OPERATION(CopyPriceData),
                  OPERATION(PlayNextMusic), OPERATION(SetSTDLevel));
}
REGISTER(GamePlayTab);

static Node* Levels() { return Scenes::FindNode("levels", Hidden::Too); }

void GamePlayTab::SetInfo() {
  chapterUnlockToggle->SetSilently(G::AllChapterUnlockStatus);
  prizePetBGCounterHelperToggle->SetSilently(G::PrizePetBGCounterHelperStatus);
  endChapterButton->SetActive(Scenes::ActiveName().find("Story") != std::string::npos);
  PlayNextMusicButton->SetActive(Levels());
  TrackName->node->SetActive(Levels());
  Changed();
}

void GamePlayTab::Changed() { totalKeyCountText->SetText(fmt::format("Total Keys : {}", KeyCount())); }

void GamePlayTab::ToggleAllChapterUnlock(bool on) { G::AllChapterUnlockStatus = on; }
void GamePlayTab::TogglePrizePetBGCounterHelper(bool on) { G::PrizePetBGCounterHelperStatus = on; }
void GamePlayTab::OnEndChapter() { Scenes::Load("ChapterEndScreen"); }

static PerLaunch<ItemCostInfo> prices;

void GamePlayTab::GetPriceData() {
  if (Node* levels = Levels()) prices->GenerateData(*levels, G::currentStoryNumber);
}
void GamePlayTab::CopyPriceData() { Clipboard::Copy(prices->GetItemDataString()); }

// Those that the story lists, or else all that its chapters ask for, the last chapter first.
void GamePlayTab::FindTracks() {
  auto* listed = Scenes::Find<AllBackgrounds>();
  for (const std::string& path : listed ? listed->MusicClips : std::vector<std::string>()) {
    AllTracks.push_back(Sound::FromPath(path));
  }
  if (AllTracks.empty()) {
    auto chapters = Levels()->Children();
    for (auto chapter = chapters.rbegin(); chapter != chapters.rend(); ++chapter) {
      for (flow::Flowchart* flowchart : (*chapter)->AllBelow<flow::Flowchart>(Hidden::Too)) {
        for (flow::Command* command : flowchart->Commands()) {
          auto* music = dynamic_cast<flow::PlayMusic*>(command);
          if (music && music->Music() && !Contains(AllTracks, music->Music()))
            AllTracks.push_back(music->Music());
        }
      }
    }
  }
  Log::Info("DEVTOOL Total {} found", AllTracks.size());
}

void GamePlayTab::PlayNextMusic() {
  if (!Levels()) return;
  if (AllTracks.empty()) FindTracks();
  if (AllTracks.empty()) return;
  const Sound& track = AllTracks[LastTrackIndex];
  flow::MusicManager::Instance().PlayMusic(track, true, 1);
  TrackName->SetText(track.Name());
  Log::Info("DEVTOOL Now Playing {}", track.Name());
  LastTrackIndex = (LastTrackIndex + 1) % AllTracks.size();
}

void GamePlayTab::SetSTDLevel(std::string level) {
  auto number = Numbers::ParseInt(level);
  if (!number) return;
  if (auto* open = Scenes::Find<ObjectUIManager>()) return open->SetSpecificLevel(*number - 1);
  G::MinigameSTDCurrentLevel = *number - 1;
}

// --- Remote values

void TextToggle::Describe(Description<TextToggle, Component>& it) {
  it.Fields(FIELD(title), FIELD(info)).Operations(OPERATION(OnToggle), OPERATION(CopyData));
}
REGISTER(TextToggle);

void TextToggle::SetInfo(const std::string& _title) {
  title->SetText(_title);
  OnToggle(false);
}

void TextToggle::OnToggle(bool on) {
  info->SetText(on ? VymRemoteConfigHelper::FetchString(title->Text()) : "");
  info->node->SetActive(on);
}

void TextToggle::CopyData() { Clipboard::Copy(title->Text() + "\n" + info->Text()); }

void RemoteCofigTab::Describe(Description<RemoteCofigTab, Component>& it) { it.Fields(FIELD(content)); }
REGISTER(RemoteCofigTab);

void RemoteCofigTab::SetInfo() {
  content->DestroyChildren();
  for (const std::string& key : services::RemoteValues::Keys()) {
    Template::Find("UI/Developer/RemoteValue").Instantiate<TextToggle>(content)->SetInfo(key);
  }
}

}  // namespace vym
