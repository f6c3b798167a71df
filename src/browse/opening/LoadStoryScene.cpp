#include "browse/opening/LoadStoryScene.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/StoryLaunchEvents.h"
#include "browse/opening/ChapterDetailsUI.h"
#include "browse/opening/DownloadRetryHandler.h"
#include "engine/files/Resources.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Slider.h"
#include "remote/downloads/AssetBundleDownloadHelper.h"
#include "remote/downloads/DownloadManager.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UIManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void LoadStoryScene::Describe(Description<LoadStoryScene, Component>&) {}
REGISTER(LoadStoryScene);

bool LoadStoryScene::IsHere(int story) {
  if (G::IsMicrodramaStory(story))
    return Resources::Find(fmt::format("Films/Story{}", story), {""}).has_value();
  return !StoryBundle::AllOf(story).empty() ||
         Resources::Find("Scenes/" + G::GetStoryPlaySceneName(story), {".xml"}).has_value();
}

void LoadStoryScene::Started() {
  if (G::IsDownloadScreen()) StartLoading();
}

void LoadStoryScene::StartLoading() {
  if (!G::IsMicrodramaStory() && !DynamicConstants::CanPlayWithCurrentNetworkStatus()) return;
  if (IsUnderWay()) return;
  loading = Start(G::IsDownloadScreen() ? Download(Place::Current()) : LoadAsync());
  if (!G::IsDownloadScreen()) Start(CloseAllPopups());
}

Task LoadStoryScene::CloseAllPopups() {
  co_await NextFrame();
  PopupManager::Instance().CloseAllPopups();
}

// --- Behind the card

static void ShowProgress(float share) {
  auto* card = PopupManager::Instance().GetPopupOfType<ChapterDetailsUI>();
  if (card) card->loadingBar->SetValue(share);
}

static bool IsLoaded(const Place& chapter) {
  return AssetBundleDownloadHelper::IsLoaded(chapter) && AssetBundleDownloadHelper::IsTheRightOne(chapter);
}

Task LoadStoryScene::LoadAsync() {
  Place chapter = Place::Current();
  if (AssetBundleDownloadHelper::IsHere(chapter)) {
    co_await DownloadManager::Instance().Load(chapter);
    if (!G::IsMicrodramaStory()) co_await Tween::Value(this, 0, 1, 1, ActionWith<float>::Free(&ShowProgress));
  }
  if (!IsLoaded(chapter)) {
    SceneUtils::hideChapterDetailsPopup();
    co_await OpenScene(G::GetDownloadScene(chapter.story));
    co_return;
  }
  auto config = G::ResolveStoryConfig(chapter.story);
  bool fromStory = !G::IsMicrodramaStory() && G::IsStoryPlayScene() && !(config && config->IsMiniStory());
  co_await (fromStory ? OpenScene("Blank") : OpenStory());  // Blank opens the chapter
}

static const char* Screen(const std::string& scene) {
  if (G::IsDownloadScreen()) return "download";
  return scene == "_StoriesSelection" ? "home" : scene == "ChapterEndScreen" ? "levelend" : "ingame";
}

Task LoadStoryScene::OpenStory() {
  G::isDetailsShown = false;
  G::isFirstSceneForAds = true;
  G::offlinePlays = G::NetAvailable() ? 0 : G::offlinePlays + 1;
  std::string scene = G::GetStoryPlaySceneName(), screen = Screen(Scenes::ActiveName());
  StoryLaunchEvents::LoadStoryEvents("start", scene, screen);
  StoryLaunchEvents::LoadStoryEvents("complete", scene, screen);
  co_await OpenScene(scene);
}

// Goes on only when there is no such scene.
Task LoadStoryScene::OpenScene(std::string scene) {
  auto load = Scenes::Load(scene);
  co_await Until([load] { return load->failed; });
  SceneUtils::hideChapterDetailsPopup();
}

// --- On the download screen

Task LoadStoryScene::Download(Place chapter) {
  DownloadManager& downloads = DownloadManager::Instance();
  std::vector<StoryBundle> needed = StoryBundle::For(chapter.story, chapter.Combined());
  bundles = int(std::ranges::count_if(needed, [](const StoryBundle& bundle) { return !bundle.IsHere(); }));
  bundlesHere = 0;
  // One that came whole may still not open: it is gone then, and comes once more.
  for (int tries = 0; tries < 2 && !isComplete; ++tries) {
    for (const StoryBundle& bundle : needed) {
      if (bundle.IsHere()) continue;
      downloads.StartDownloadingAB(bundle, DownloadManager::DownloadMode::Foreground);
      co_await Until([&downloads] { return !downloads.IsUnderWay(); });
      if (!bundle.IsHere()) {
        ShowRetry();
        co_return;
      }
      ++bundlesHere;
    }
    co_await downloads.Load(chapter);
    isComplete = IsLoaded(chapter);
  }
  if (!isComplete) {
    ShowRetry();
    co_return;
  }
  Messenger::Send(StoryDownloaded, std::string("downloaded"));
  co_await Until([this] { return isWanted; });
  SceneUtils::showChapterDetailsPopup(true, true);
  co_await OpenStory();
}

float LoadStoryScene::Progress() const {
  if (isComplete || bundles == 0) return 1;
  float share = float(bundlesHere) + DownloadManager::Instance().GetDownloadProgress();
  return 0.75f + 0.25f * std::min(1.f, share / float(bundles));
}

void LoadStoryScene::ShowRetry() {
  if (!AssetBundleDownloadHelper::HasRoom()) {
    return UIManager::Instance()->ShowLowDiskPopup({this, &LoadStoryScene::CloseDownload});
  }
  G::turnedOnInternet = true;
  if (auto* popup = PopupManager::Instance().Open<DownloadRetryHandler>("DownloadRetryPopup")) {
    popup->SetInfo({this, &LoadStoryScene::CloseDownload}, {this, &LoadStoryScene::StartLoading});
    popup->Show();
  }
  VymFireBaseHelper::LogFireBaseEvent("no_internet_popup",
                                      {{"action", "shown"}, {"source", "download_screen"}});
}

void LoadStoryScene::CloseDownload() {
  StopTasks();
  DownloadManager::Instance().ClearDownloadingIfAny();
  SceneUtils::GoHome();
}

}  // namespace vym
