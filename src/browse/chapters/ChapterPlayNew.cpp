#include "browse/chapters/ChapterPlayNew.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/ChapterListEvents.h"
#include "browse/chapters/ChapterListScript.h"
#include "browse/chapters/ChapterPreview.h"
#include "browse/opening/ChapterLauncher.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Toggle.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/ServerTimeFetcher.h"
#include "remote/values/ServerTimeManager.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UIManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ChapterPlayNew::Describe(Description<ChapterPlayNew, Component>& it) {
  it.Fields(FIELD(preview), FIELD(storyName), FIELD(allChaptersText), FIELD(SkipDialogueToggle),
            FIELD(serverTimeFetcher))
      .Operations(OPERATION(Play), OPERATION(OpenChapterList), OPERATION(OpenSettings),
                  OPERATION(SkipDialogue), OPERATION(OnBackButton));
}
REGISTER(ChapterPlayNew);

void ChapterPlayNew::Open(int chosen) {
  story = chosen;
  Scenes::Load("ChapterStartScreen");
}

void ChapterPlayNew::Started() {
  if (story == 0) story = *G::currentStoryNumber;
  SceneUtils::hideChapterDetailsPopup();
  G::open_settings_source = "level_select";
  SkipDialogueToggle->SetActive(Settings::Flag("developerTools"));
  VymFireBaseHelper::LogFireBaseEvent(
      "screen", {{"level_select", fmt::format("{} {}", G::getStoryName(story), Place::In(story).part)}});
  LearnWhatIsOut();
  LocalizeConstants::SetDescription(storyName, LocalizeConstants::StoryLocalized(story));
  preview->SetInfo(story);
  if (G::IsMicrodramaStory(story)) allChaptersText->SetKey("episodes");
}

// Chapters that come out week by week need the server's time.
void ChapterPlayNew::LearnWhatIsOut() {
  if (!Contains(DynamicConstants::GetGenreData(GameConfig::Categories::WEEKLY).stories, *story)) return;
  if (G::NetAvailable() && ServerTimeManager::IsActualTimeSet()) {
    return DynamicConstants::UpdateStoryUnlockData();
  }
  UIManager::Instance()->ShowNoInternetPopup("chapter_start", {this, &ChapterPlayNew::FetchDate}, "");
}

// What is here can be read without a network, too.
void ChapterPlayNew::FetchDate() {
  if (!G::NetAvailable()) return;
  Action again = Action::Free([] { Scenes::Load("ChapterStartScreen"); });
  ServerTimeManager::IsActualTimeSet() ? again() : serverTimeFetcher->FetchServerDate(again);
}

// --- To a chapter

void ChapterPlayNew::Play() { Launch(preview->Selected(), "level_select_play"); }

void ChapterPlayNew::PlayChapter(const Place& chapter) { Launch(chapter, "level_select_chapters_list"); }

void ChapterPlayNew::Launch(const Place& chapter, const std::string& source) {
  ChapterLauncher::Launch(chapter, {.source = source,
                                    .offlineAt = "level_select",
                                    .outOfMovesAt = "out_of_moves_popup_chapterlist_levelselect",
                                    .placement = "out_of_moves_levelselect",
                                    .waitsForMoves = true,
                                    .accepted = Action::Free(&ChapterListEvents::GameplayEvents)});
}

void ChapterPlayNew::OpenChapterList() {
  ChapterListScript::Open(
      {.story = story, .source = "story_landing_page", .play = {this, &ChapterPlayNew::PlayChapter}});
}

// --- Elsewhere

void ChapterPlayNew::OpenSettings() {
  if (Popup* settings = PopupManager::Instance().GetPopup("SettingsPopup")) settings->Show();
}

void ChapterPlayNew::SkipDialogue(bool on) { G::SKIP_DIALOGUE_DEBUG = on; }

void ChapterPlayNew::OnBackButton() { SceneUtils::GoHome(); }

bool ChapterPlayNew::OnBackKey() {
  OnBackButton();
  return true;
}

}  // namespace vym
