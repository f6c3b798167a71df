#include "browse/opening/ChapterSelectionPopup.h"

#include "analytics/VymFirebaseConstants.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "browse/opening/ChapterPrice.h"
#include "browse/opening/StoryPlayHandler.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "state/GameConstants.h"
#include "ui/ToggleImage.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ChapterSelectionPopup::Describe(Description<ChapterSelectionPopup, MessagePopup>& it) {
  it.Fields(FIELD(categoryName), FIELD(ChapterName), FIELD(Progress), FIELD(MovesText), FIELD(partsParent),
            FIELD(chapter), FIELD(MovesIcons), FIELD(StoryThumb), FIELD(part1), FIELD(part2),
            FIELD(playButton))
      .Operations(OPERATION(OnPlayStory), OPERATION(CloseOverride), OPERATION(Part1Clicked),
                  OPERATION(Part2Clicked));
}
REGISTER(ChapterSelectionPopup);

void ChapterSelectionPopup::SetInfo(StoryPlayHandler* storyPlayHandler, const std::string& storySource) {
  G::StartLevelSource = storySource.empty() ? ChapterSelectSource : storySource;
  playHandler = storyPlayHandler;
  storyNumber = G::currentStoryNumber;
  config = G::ResolveStoryConfig(storyNumber);
  int parts = config ? config->GetNumberOfParts() : 1;
  int part = G::currentSelectedStoryPart;
  SetChapterInfo(part >= 1 && part <= parts ? part : 1);
}

// Where the player is in that part.
void ChapterSelectionPopup::SetChapterInfo(int part) {
  int chapterNumber = std::max(1, G::GetCurrentChapterNumber(storyNumber, part));
  selectedPart = part;
  selectedChapter = chapterNumber;
  if (!config) return;
  int combined = G::GetCombinedChapterNumber(part, chapterNumber), count = config->GetChapterCount(part - 1);
  categoryName->SetText(TextLocalization::Get(G::GetGenreDisplayKey(config)));
  SetTexts(LocalizeConstants::StoryLocalized(storyNumber),
           ChapterDetailConstants::GetChapterDescription(storyNumber, combined), "");
  ChapterName->SetText(ChapterDetailConstants::GetChapterName(storyNumber, combined));
  Progress->SetText(G::IsMicrodramaStory(storyNumber)
                        ? fmt::format("{} {}/{}", TextLocalization::Get("episode"), chapterNumber, count)
                        : LocalizeConstants::ChapterLocalized(chapterNumber, count));
  StoryThumb->SetSprite(config->GetIntroImage(part));
  partsParent->SetActive(config->GetNumberOfParts() > 1);
  ShowPart(part);
  chapter->SetActive(true);
  playButton->SetInteractable(true);
  int cost = ChapterPrice::Of(combined);
  MovesIcons->SetActive(cost > 0);
  MovesText->SetText(std::to_string(cost));
}

void ChapterSelectionPopup::ShowPart(int part) {
  for (auto [tab, number] : {std::pair{part1, 1}, {part2, 2}}) {
    tab->node->GetBelow<Label>(Hidden::Too)->SetText(LocalizeConstants::Numbered("part", number));
    tab->node->Need<ToggleImage>()->ToggleImageTo(part == number);
  }
}

void ChapterSelectionPopup::SetLockedPart() {
  selectedPart = 2;
  chapter->SetActive(false);
  ShowPart(2);
  SetTexts(LocalizeConstants::StoryLocalized(storyNumber),
           TextLocalization::Get(fmt::format("S{}part2message", storyNumber)), "");
  playButton->SetInteractable(false);
}

bool ChapterSelectionPopup::IsPart1Completed() const { return G::IsStoryPartCompleted(storyNumber, 1); }

void ChapterSelectionPopup::Part1Clicked() {
  if (selectedPart == 1) return;
  int playing = G::currentPlayingStoryPart;
  VymFirebaseConstants::SelectContentFirebaseEvents(storyNumber, playing, "unlocked",
                                                    G::select_content_source);
  SetChapterInfo(1);
}

void ChapterSelectionPopup::Part2Clicked() {
  if (selectedPart == 2) return;
  int playing = G::currentPlayingStoryPart;
  bool open = IsPart1Completed();
  VymFirebaseConstants::SelectContentFirebaseEvents(storyNumber, playing, open ? "unlocked" : "locked",
                                                    G::select_content_source);
  open ? SetChapterInfo(2) : SetLockedPart();
}

void ChapterSelectionPopup::OnPlayStory() {
  G::currentPlayingStoryPart = selectedPart;
  G::currentChapterNumber = selectedChapter;  // of the part that was just chosen
  G::currentSelectedStoryPart = selectedPart;
  playHandler->OnPlayStory(storyNumber, G::StartLevelSource, selectedPart);
}

void ChapterSelectionPopup::Show() {
  VymFirebaseConstants::StoryLandingPopupEvents("shown", "");
  MessagePopup::Show();
}

void ChapterSelectionPopup::Close() {
  OutOfCurrencyPopup::CloseOpen();
  VymFirebaseConstants::StoryLandingPopupEvents("hide", "close");
  MessagePopup::Close();
}

void ChapterSelectionPopup::CloseOverride() {
  VymFirebaseConstants::StoryLandingPopupEvents("tap", "close");
  MessagePopup::Close();
}

}  // namespace vym
