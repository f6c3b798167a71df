#include "ui/UIManager.h"

#include "analytics/VymFirebaseConstants.h"
#include "core/GameConstants.h"
#include "core/VymFireBaseHelper.h"
#include "engine/Describe.h"
#include "engine/Scenes.h"
#include "ui/PopupManager.h"

using namespace engine;

namespace vym {

void UIManager::Describe(Description<UIManager, Component>&) {}
REGISTER(UIManager);

void UIManager::Created() {
  if (*instance) return Destroy(node);
  instance = this;
  Scenes::Survive(node);
}

void UIManager::ShowNoInternetPopup(const std::string& source, Action okEvent,
                                    const std::string& button_name) {
  if (Popup* popup = PopupManager::Instance().GetPopup("OkayEmoticonPopup")) popup->Show();
  VymFireBaseHelper::LogFireBaseEvent(
      "no_internet_popup",
      {{"button_name", button_name, Optional},
       {"action", "shown"},
       {"content_name", VymFirebaseConstants::StoryPartName()},
       {"level", Scenes::IsLoaded("ChapterEndScreen")
                     ? GameConstants::GetRecentCompletedChapter(GameConstants::currentStoryNumber)
                     : GameConstants::combinedChapterNumber()},
       {"source", source}});
}

}  // namespace vym
