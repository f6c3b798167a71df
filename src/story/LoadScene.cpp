#include "chapter/ChapterCompletePopup.h"
#include "core/GameConstants.h"
#include "engine/Describe.h"
#include "engine/Scenes.h"
#include "flow/Command.h"
#include "story/SaveManager.h"
#include "ui/PopupManager.h"

using namespace engine;

namespace vym {

// The end of a chapter: its reward, and then the scene that follows.
class LoadScene : public flow::Command {
 public:
  static void Describe(Description<LoadScene, flow::Command>& it) { it.Fields(FIELD(sceneName)); }

  void OnEnter() override {
    auto config = GameConstants::GetStoryConfig();
    auto type = config ? config->GetStoryType() : StoryConfig::STORY_TYPE::STORY;
    bool isRewarded = type == StoryConfig::STORY_TYPE::STORY || type == StoryConfig::STORY_TYPE::MINI_STORY;
    auto* reward =
        isRewarded ? PopupManager::Instance().Open<ChapterCompletePopup>("ChapterCompletePopup") : nullptr;
    // Whoever reads a chat again begins at its first line.
    if (type == StoryConfig::STORY_TYPE::CHAT_STORY) {
      SaveManager::Instance().ClearChatSaveData(GameConstants::GetCurrentChatSaveDataID());
    }
    if (!reward) return GoOn();
    reward->SetInfo({this, &LoadScene::GoOn});
    reward->Show();
  }
  std::string GetSummary() const override { return sceneName; }

 private:
  void GoOn() { Scenes::Load(sceneName); }

  std::string sceneName = "ChapterEndScreen";
};
REGISTER(LoadScene);

}  // namespace vym
