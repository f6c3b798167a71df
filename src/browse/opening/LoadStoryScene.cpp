#include "browse/opening/LoadStoryScene.h"

#include "analytics/VymFirebaseConstants.h"
#include "browse/opening/ChapterDetailsUI.h"
#include "engine/files/Resources.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Slider.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void LoadStoryScene::Describe(Description<LoadStoryScene, Component>&) {}
REGISTER(LoadStoryScene);

bool LoadStoryScene::IsHere(int story) {
  return Resources::Find("Scenes/" + G::GetStoryPlaySceneName(story), {".xml"}).has_value();
}

void LoadStoryScene::StartLoading() {
  if (!G::IsMicrodramaStory() && !DynamicConstants::CanPlayWithCurrentNetworkStatus()) return;
  if (!loadAsyncStarted) Start(LoadAsync());
  Start(CloseAllPopups());
}

Task LoadStoryScene::CloseAllPopups() {
  co_await NextFrame();
  PopupManager::Instance().CloseAllPopups();
}

void LoadStoryScene::ShowProgress(float share) {
  auto* card = PopupManager::Instance().GetPopupOfType<ChapterDetailsUI>();
  if (card) card->loadingBar->SetValue(share);
}

static const char* Screen(const std::string& scene) {
  return scene == "_StoriesSelection" ? "home" : scene == "ChapterEndScreen" ? "levelend" : "ingame";
}

Task LoadStoryScene::LoadAsync() {
  loadAsyncStarted = true;
  auto config = G::ResolveStoryConfig(G::currentStoryNumber);
  if (!G::IsMicrodramaStory()) {
    co_await Tween::Value(this, 0, 1, 1, {this, &LoadStoryScene::ShowProgress});
    bool fromStory = G::IsStoryPlayScene() && !(config && config->IsMiniStory());
    if (fromStory) {
      Scenes::Load("Blank");  // which opens the chapter
      co_return;
    }
  }
  G::isDetailsShown = false;
  G::isFirstSceneForAds = true;
  if (!G::NetAvailable()) G::offlinePlays += 1;
  std::string scene = G::GetStoryPlaySceneName(), screen = Screen(Scenes::ActiveName());
  VymFirebaseConstants::LoadStoryEvents("start", scene, screen);
  auto load = Scenes::Load(scene);
  VymFirebaseConstants::LoadStoryEvents("complete", scene, screen);
  co_await Until([load] { return load->failed; });
  loadAsyncStarted = false;
  SceneUtils::hideChapterDetailsPopup();
}

}  // namespace vym
