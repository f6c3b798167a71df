#include "browse/opening/ChapterDetailsUI.h"

#include "analytics/events/InChapterEvents.h"
#include "analytics/events/StoryLaunchEvents.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "browse/opening/LoadStoryScene.h"
#include "engine/app/Clock.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Slider.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/SoundManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void ChapterDetailsUI::Describe(Description<ChapterDetailsUI, Popup>& it) {
  it.Fields(FIELD(loadingBar), FIELD(ChapterNumber), FIELD(ChapterName), FIELD(ChapterDesc), FIELD(HintText),
            FIELD(StoryIntro), FIELD(bg), FIELD(gradiant), FIELD(closeButton))
      .Operations(OPERATION(OnCloseButton));
}
REGISTER(ChapterDetailsUI);

void ChapterDetailsUI::SetInfo(bool isHideChapter, bool showTheme) {
  ManualClose = true;
  int story = GameConstants::currentStoryNumber, chapter = GameConstants::combinedChapterNumber();
  auto config = GameConstants::ResolveStoryConfig(story);
  bool hasParts = config && config->GetNumberOfParts() != 1;
  ChapterNumber->SetText(
      hasParts ? LocalizeConstants::InGameChapterAndPartLocalized()
               : LocalizeConstants::ChapterNumber(story, std::max(1, *GameConstants::currentChapterNumber)));
  ChapterName->SetText(ChapterDetailConstants::GetChapterName(story, chapter));
  std::string about = ChapterDetailConstants::GetChapterDescription(story, chapter);
  LocalizeConstants::SetDescription(ChapterDesc, about);
  // The advice is for who reads.
  bool isWatched = GameConstants::IsMicrodramaStory(story);
  LocalizeConstants::SetDescription(HintText,
                                    isWatched ? "" : TextLocalization::Get(GameConstants::GetHintKey(true)));
  if (config) config->SetIntroImage(1, StoryIntro, false);
  if (showTheme && config && config->GetMinigameID() == 4) {
    bg->SetColor(config->GetDownloadBGColor());
    gradiant->SetColor(config->GetDownloadBGColor());
    ChapterName->SetColor(config->GetDownloadTitleColor());
    ChapterNumber->SetColor(config->GetDownloadTextColor());
    ChapterDesc->SetColor(config->GetDownloadTextColor());
    HintText->SetColor(config->GetDownloadTextColor());
  }
  loadingBar->node->SetActive(!isHideChapter);
  closeButton->SetActive(false);
}

void ChapterDetailsUI::Show() {
  Popup::Show();
  if (auto* sounds = SoundManager::Instance()) sounds->PauseMusic();
  Start(OfferWayHome());
  shownAt = Clock::Real();
  StoryLaunchEvents::TriggerLoadingScreenEvents("shown");
}

void ChapterDetailsUI::Disabled() {
  if (shownAt > 0) StoryLaunchEvents::TriggerLoadingScreenEvents("complete", Clock::Real() - shownAt);
  shownAt = 0;
}

// In real time, since the chapter holds the game's while this card is up.
Task ChapterDetailsUI::OfferWayHome() {
  co_await RealSeconds(5);
  closeButton->SetActive(true);
  if (!loadingBar->node->IsActive()) co_return;
  co_await Until([this] { return loadingBar->Value() > 0; });
  closeButton->SetActive(false);
}

void ChapterDetailsUI::HideSlider() { loadingBar->node->SetActive(false); }

void ChapterDetailsUI::ClosePopup() {
  Popup::Close();
  Clock::SetScale(1);
}

void ChapterDetailsUI::OnCloseButton() {
  StopTasks();
  if (auto* loading = Scenes::Find<LoadStoryScene>()) loading->StopTasks();
  Clock::SetScale(1);
  SceneUtils::GoHome();
  InChapterEvents::TriggerTapScreenEvents("close", "load_story_screen");
}

}  // namespace vym
