#include "ui/SceneUtils.h"

#include "analytics/events/ChapterEndEvents.h"
#include "browse/opening/ChapterDetailsUI.h"
#include "engine/layout/Layout.h"
#include "engine/tree/Scenes.h"
#include "flow/Hold.h"
#include "story/stage/CameraManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

namespace {
struct Waiting {
  std::string scene;
  ActionWith<std::string> callback;
};
PerLaunch<std::vector<Waiting>> waiting;

void OnLoaded(std::string scene, Scenes::Mode) {
  auto fitting =
      std::ranges::stable_partition(*waiting, [&](const Waiting& one) { return one.scene != scene; });
  std::vector<Waiting> called(fitting.begin(), fitting.end());
  waiting->erase(fitting.begin(), fitting.end());
  for (const Waiting& one : called) one.callback(scene);
}
}  // namespace

void SceneUtils::LoadScene(const std::string& sceneName, ActionWith<std::string> Callback) {
  waiting->push_back({sceneName, std::move(Callback)});
  Scenes::OnLoaded->AddOnce(ActionWith<std::string, Scenes::Mode>::Free(&OnLoaded));
  Scenes::Load(sceneName);
}

void SceneUtils::GoHome() { Scenes::Load("_StoriesSelection"); }

void SceneUtils::GoHome(const std::string& source) {
  ChapterEndEvents::AbandonLevelFirebaseEvents(source);
  ChapterEndEvents::HomeLevelFirebaseEvents(source);
  CameraManager::Instance()->SetEnabled(false);
  GoHome();
}

static ChapterDetailsUI* OpenCard() { return PopupManager::Instance().GetPopupOfType<ChapterDetailsUI>(); }

void SceneUtils::showChapterDetailsPopup(bool isHideChapter, bool showTheme) {
  if (ChapterDetailsUI* open = OpenCard()) return open->HideSlider();
  if (auto* card = PopupManager::Instance().Open<ChapterDetailsUI>("ChapterDetailsPopup")) {
    card->SetInfo(isHideChapter, showTheme);
    card->Show();
  }
}

bool SceneUtils::IsChapterDetailsPopupActive() { return OpenCard(); }

void SceneUtils::releaseChapterDetailsPopup() {
  if (ChapterDetailsUI* open = OpenCard()) flow::Hold::End(open);
}

void SceneUtils::hideChapterDetailsPopup() {
  if (ChapterDetailsUI* open = OpenCard()) open->ClosePopup();
}

void SceneUtils::ForceRebuildLayout(Node* object) { Layout::Update(object); }

}  // namespace vym
