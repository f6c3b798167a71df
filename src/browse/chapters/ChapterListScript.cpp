#include "browse/chapters/ChapterListScript.h"

#include "analytics/events/ChapterListEvents.h"
#include "browse/chapters/ChapterListBlock.h"
#include "browse/chapters/FavouriteButton.h"
#include "browse/chapters/PartTabs.h"
#include "browse/home/ShareUtility.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/ScrollView.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/StoryOkayPopup.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ChapterListScript::Describe(Description<ChapterListScript, Popup>& it) {
  it.Fields(FIELD(storyName), FIELD(StoryPartBanner), FIELD(onePartText), FIELD(contentPanelPart1),
            FIELD(contentPanelPart2), FIELD(ChapterListPanel), FIELD(favorite))
      .Operations(OPERATION(ShowPart), OPERATION(OnShare));
}
REGISTER(ChapterListScript);

void ChapterListScript::Open(Opener opener) {
  auto* list = PopupManager::Instance().Open<ChapterListScript>("ChapterListPopup");
  if (!list) return;
  list->SetInfo(std::move(opener));
  list->Show();
}

// As events name the screen that the list lies on.
static std::string ScreenBelow() {
  if (G::IsStoryPlayScene()) return "ingame";
  std::string scene = G::ActiveSceneName();
  return scene == "_StoriesSelection" ? "story_landing_page" : scene == "ChapterEndScreen" ? "levelend" : "";
}

void ChapterListScript::SetInfo(Opener _opener) {
  opener = std::move(_opener);
  int part = Place::In(opener.story).part;
  storyName->SetText(LocalizeConstants::StoryLocalized(opener.story));
  StoryPartBanner->SetInfo(opener.story, part);
  onePartText->node->SetActive(!StoryPartBanner->node->IsActive());
  if (G::IsMicrodramaStory(opener.story)) onePartText->SetKey("episodes");
  favorite->SetInfo(opener.story, ScreenBelow() + "_chapterlist_button");
  DynamicConstants::UpdateStoryUnlockData();  // a chapter may have come out since
  for (int one : {1, 2}) PopulateList(one);
  ShowPart(part);
}

// Up to the first chapter that is not out yet.
void ChapterListScript::PopulateList(int part) {
  auto config = G::ResolveStoryConfig(opener.story);
  int count = config && part <= config->GetNumberOfParts() ? config->GetChapterCount(part - 1) : 0;
  Node* rows = part == 1 ? contentPanelPart1 : contentPanelPart2;
  for (int number = 1; number <= count; ++number) {
    Place chapter{opener.story, part, number};
    if (!DynamicConstants::IsChapterUnlocked(chapter.story, chapter.Combined())) {
      Node* row = Template::Find("UI/ChapterComingSoon").Instantiate(rows);
      row->Find("chapterNumber")
          ->Need<Label>()
          ->SetText(LocalizeConstants::ChapterNumber(chapter.story, number));
      row->Find("comingsoonTitle")
          ->Need<Label>()
          ->SetText(ChapterDetailConstants::GetReleaseText(chapter.story));
      return;
    }
    auto* row = Template::Find("UI/ChapterRow").Instantiate<ChapterListBlock>(rows);
    row->SetInfo(chapter, {this, &ChapterListScript::Play});
    if (row->GetState() == ChapterListBlock::State::Current) currentChapterBlock = row;
  }
}

void ChapterListScript::ShowPart(int part) {
  for (auto [rows, number] : {std::pair{contentPanelPart1, 1}, {contentPanelPart2, 2}}) {
    rows->SetActive(number == part);
    if (number == part) ChapterListPanel->SetContent(rows);
  }
  if (part == 2 && !PartTabs::IsPart2Open(opener.story)) ExplainPart2();
}

void ChapterListScript::ExplainPart2() {
  auto config = G::ResolveStoryConfig(opener.story);
  auto* notice = config ? PopupManager::Instance().Open<StoryOkayPopup>("StoryOkayPopup") : nullptr;
  if (!notice) return;
  notice->SetInfo(*config, "", TextLocalization::Get(fmt::format("S{}part2message", opener.story)),
                  opener.source, {this, &ChapterListScript::PlayPrevious},
                  TextLocalization::Get(G::IsStoryPlayScene() ? "resume" : "playnow"));
  notice->Show();
}

void ChapterListScript::PlayPrevious() {
  if (opener.playPrevious) return opener.playPrevious();
  opener.play({opener.story, 1, G::GetLastCompletedChapter(opener.story, 1) + 1});
}

void ChapterListScript::Play(Place chapter) {
  ChapterListEvents::ChapterListTapEvents(opener.source, "play", chapter);
  opener.play(chapter);
}

void ChapterListScript::OnShare() {
  ShareUtility::OnShare(G::IsStoryPlayScene() ? "pause_chapterlist_button"
                                              : "story_landing_page_chapterlist_button");
}

void ChapterListScript::Show() {
  ChapterListEvents::ChapterListShownEvents(opener.source, Place::In(opener.story));
  Popup::Show();
  Start(RevealBookmark());
}

// With the chapter after it, once all have their places.
Task ChapterListScript::RevealBookmark() {
  co_await Frames(3);
  if (!currentChapterBlock) co_return;
  Node* row = currentChapterBlock->node;
  const auto& rows = row->Parent()->Children();
  auto next = std::ranges::find(rows, row) + 1;
  if (next != rows.end()) ChapterListPanel->Reveal(*next);
  ChapterListPanel->Reveal(row);
}

void ChapterListScript::Close() {
  ChapterListEvents::ChapterListTapEvents(opener.source, "back_button", Place::In(opener.story));
  Popup::Close();
}

}  // namespace vym
