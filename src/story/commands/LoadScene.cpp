/*
 * Stops the music, offers the chapter's reward and loads the next scene, either through the
 * popup's callbacks or directly.
 */
#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/end/FinishedChapter.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "flow/MusicManager.h"

using namespace engine;

namespace vym {

// The end of a chapter: its reward, and then the scene that follows.
class LoadScene : public flow::Command {
 public:
  static void Describe(Description<LoadScene, flow::Command>& it) { it.Fields(FIELD(sceneName)); }

  void OnEnter() override {
    flow::MusicManager::Instance().StopMusic();
    Action finish = Action::Free(&FinishedChapter::KeepBooks);
    // True leaves both callbacks to the popup, so neither may run here as well; with false both
    // run now, finish before the scene changes.
    if (ChapterCompletePopup::Offer({this, &LoadScene::GoOn}, finish)) return;
    finish();
    GoOn();
  }
  std::string GetSummary() const override { return sceneName; }

 private:
  void GoOn() { Scenes::Load(sceneName); }

  std::string sceneName = "ChapterEndScreen";
};
REGISTER(LoadScene);

}  // namespace vym
