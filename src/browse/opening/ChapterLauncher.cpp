#include "browse/opening/ChapterLauncher.h"

#include "analytics/events/app/NetworkEvents.h"
#include "browse/home/popups/ComingSoonPopup.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "browse/opening/ChapterPrice.h"
#include "browse/opening/LoadStoryScene.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/tree/Scenes.h"
#include "remote/downloads/AssetBundleDownloadHelper.h"
#include "remote/downloads/StoryBundle.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/Place.h"
#include "ui/SceneUtils.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UIManager.h"
#include "ui/texts/LanguageManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using Answer = ChapterLauncher::Answer;

// --- The questions

static void ShowNotice(const std::string& title, const std::string& text) {
  if (auto* notice = PopupManager::Instance().Open<OKPopup>("OKPopup")) {
    notice->SetInfo(title, text);
    notice->Show();
  }
}

// What was asked for, until the player has answered whether English will do; and what was spoken of before.
static PerLaunch<Action> afterLanguage;
static PerLaunch<Place> before;

static void OnNoLanguageResponse(bool response) {
  Action again = std::exchange(*afterLanguage, {});
  if (!again) return;
  if (!response) return before->MakeTopic();
  G::ChangeLanguage("English");
  GameData::Save(true);
  TextLocalization::LocalizationChanged->Raise();
  again();
}

Answer ChapterLauncher::AskForStory(int story, Action again) {
  before = Place::Topic();
  Place::In(story).MakeTopic();
  DynamicConstants::UpdateStoryUnlockData();  // a chapter may have come out since
  if (!LoadStoryScene::IsHere(story)) {
    ComingSoonPopup::Open(story);
    return Answer::NotHere;
  }
  afterLanguage = std::move(again);
  LanguageManager::OnNoLanguageAvailableResponse->AddOnce(ActionWith<bool>::Free(&OnNoLanguageResponse));
  if (!LanguageManager::IsLanguageAvailable(story, G::currentLanguage)) return Answer::OtherLanguage;
  afterLanguage = Action();
  return Answer::Starts;
}

static void LaunchAgain(Place chapter, ChapterLauncher::From from) { ChapterLauncher::Launch(chapter, from); }

Answer ChapterLauncher::Ask(const Place& chapter, const From& from) {
  Answer story = AskForStory(chapter.story, Action::Free(&LaunchAgain, chapter, from));
  if (story != Answer::Starts) return story;
  chapter.MakeTopic();
  bool isHere = AssetBundleDownloadHelper::IsHere(chapter);
  // Episodes always come over the network.
  bool needsNetwork = !isHere || G::IsMicrodramaStory(chapter.story);
  bool hasNetwork = needsNetwork ? G::NetAvailable() : DynamicConstants::CanPlayWithCurrentNetworkStatus();
  if (!hasNetwork) {
    G::turnedOnInternet = true;
    const std::string& screen = from.offlineAt.empty() ? from.source : from.offlineAt;
    UIManager::Instance()->ShowNoInternetPopup(screen, {}, "", chapter);
    return Answer::Offline;
  }
  if (!isHere && !AssetBundleDownloadHelper::HasRoom()) {
    UIManager::Instance()->ShowLowDiskPopup();
    return Answer::NoRoom;
  }
  if (!DynamicConstants::IsChapterUnlocked(chapter.story, chapter.Combined())) {
    ShowNotice(LocalizeConstants::ChapterNumber(chapter.story, chapter.chapter),
               ChapterDetailConstants::GetReleaseText(chapter.story));
    return Answer::NotReleased;
  }
  return Answer::Starts;
}

// --- The start

// The very first start of a chapter is told as such, and where it came from beside it.
static void SetStartLabels(const std::string& source) {
  static const Synced<bool> ftueStartLevel{"ftue_start_level"};
  if (ftueStartLevel.Exists()) {
    G::StartLevelSource = source;
    return;
  }
  G::StartLevelSource = "ftue_start_level";
  ftueStartLevel = true;
  G::start_ftue_level_source = source;
}

// Takes the launch up again when the player has got the moves that it lacked.
class WaitsForMoves : public Component, public UnlockOwner {
 public:
  Action again;
  bool Pay(bool) override { return false; }  // the launch does
  void Enough() override { again(); }
};

static Ref<UnlockOwner> Waiting(Node* loading, const Place& chapter, const ChapterLauncher::From& from) {
  if (!from.waitsForMoves) return nullptr;
  auto* waiting = loading->GetOrAdd<WaitsForMoves>();
  waiting->again = Action::Free(&LaunchAgain, chapter, from);
  return waiting;
}

Answer ChapterLauncher::Launch(const Place& chapter, const From& from) {
  auto* loading = Scenes::Find<LoadStoryScene>();
  if (loading->IsUnderWay()) return Answer::Starts;  // another tap
  if (Answer asked = Ask(chapter, from); asked != Answer::Starts) return asked;
  if (!ChapterPrice::CanPay(chapter)) {
    const std::string& source = from.outOfMovesAt.empty() ? from.source : from.outOfMovesAt;
    OutOfCurrencyPopup::ShowOutofMoves(from.placement, source, Waiting(loading->node, chapter, from),
                                       ChapterPrice::Of(chapter).amount);
    return Answer::NoMoves;
  }
  if (G::turnedOnInternet) NetworkEvents::InternetFirebaseEvents();
  G::turnedOnInternet = false;
  ChapterPrice::Pay(chapter);
  chapter.MakeCurrent();
  SetStartLabels(from.source);
  from.accepted();
  G::isRewind = false;
  // What a known story lacks is told by its screen, a new one by what led to it.
  std::string scene = StoryBundle{chapter.story}.IsHere() ? G::ActiveSceneName() : "";
  G::download_story_source = scene == "ChapterEndScreen"     ? "chapter_end"
                             : scene == "ChapterStartScreen" ? "chapter_start"
                                                             : from.source;
  if (AssetBundleDownloadHelper::IsHere(chapter)) SceneUtils::showChapterDetailsPopup(false, false);
  loading->StartLoading();
  return Answer::Starts;
}

}  // namespace vym
