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
#include "remote/values/LiveOpsManager.h"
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

void ChapterSelectionPopup::SetInfo(StoryPlayHandler* storyPlayHandler, int story,
                                    const std::string& storySource) {
  G::StartLevelSource = storySource.empty() ? ChapterSelectSource : storySource;
  playHandler = storyPlayHandler;
  config = G::ResolveStoryConfig(story);
  selected = Place::In(story);
  SetChapterInfo(selected.part);
  LiveOpsManager::onEventChanged->AddOnce({this, &ChapterSelectionPopup::ShowPrice});
}

// Where the player is in that part.
void ChapterSelectionPopup::SetChapterInfo(int part) {
  selected = Place::In(selected.story, part);
  if (!config) return;
  int story = selected.story, combined = selected.Combined(), count = config->GetChapterCount(part - 1);
  categoryName->SetText(TextLocalization::Get(G::GetGenreDisplayKey(config)));
  SetTexts(LocalizeConstants::StoryLocalized(story),
           ChapterDetailConstants::GetChapterDescription(story, combined), "");
  ChapterName->SetText(ChapterDetailConstants::GetChapterName(story, combined));
  Progress->SetText(G::IsMicrodramaStory(story)
                        ? fmt::format("{} {}/{}", TextLocalization::Get("episode"), selected.chapter, count)
                        : LocalizeConstants::ChapterLocalized(selected.chapter, count));
  config->SetIntroImage(part, StoryThumb, false);
  partsParent->SetActive(config->GetNumberOfParts() > 1);
  ShowPart(part);
  chapter->SetActive(true);
  playButton->SetInteractable(true);
  ShowPrice();
}

void ChapterSelectionPopup::ShowPrice() {
  int cost = ChapterPrice::Of(selected).amount;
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
  selected.part = 2;
  chapter->SetActive(false);
  ShowPart(2);
  SetTexts(LocalizeConstants::StoryLocalized(selected.story),
           TextLocalization::Get(fmt::format("S{}part2message", selected.story)), "");
  playButton->SetInteractable(false);
}

bool ChapterSelectionPopup::IsPart1Completed() const { return G::IsStoryPartCompleted(selected.story, 1); }

void ChapterSelectionPopup::Part1Clicked() {
  if (selected.part == 1) return;
  VymFirebaseConstants::SelectContentFirebaseEvents(selected.story, 1, "unlocked", G::select_content_source);
  SetChapterInfo(1);
}

void ChapterSelectionPopup::Part2Clicked() {
  if (selected.part == 2) return;
  bool open = IsPart1Completed();
  VymFirebaseConstants::SelectContentFirebaseEvents(selected.story, 2, open ? "unlocked" : "locked",
                                                    G::select_content_source);
  open ? SetChapterInfo(2) : SetLockedPart();
}

void ChapterSelectionPopup::OnPlayStory() { playHandler->OnPlayStory(selected, G::StartLevelSource); }

void ChapterSelectionPopup::Show() {
  VymFirebaseConstants::StoryLandingPopupEvents("shown", "", selected);
  MessagePopup::Show();
}

void ChapterSelectionPopup::Close() {
  OutOfCurrencyPopup::CloseOpen();
  VymFirebaseConstants::StoryLandingPopupEvents("hide", "close", selected);
  MessagePopup::Close();
}

void ChapterSelectionPopup::CloseOverride() {
  VymFirebaseConstants::StoryLandingPopupEvents("tap", "close", selected);
  MessagePopup::Close();
}

}  // namespace vym
