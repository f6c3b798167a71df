#include "browse/chapters/ChapterPreview.h"

#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/StoryLaunchEvents.h"
#include "browse/chapters/LongText.h"
#include "browse/chapters/PartTabs.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "browse/opening/ChapterPrice.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsManager.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "ui/MathUtil.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ChapterPreview::Describe(Description<ChapterPreview, Component>& it) {
  it.Fields(FIELD(parts), FIELD(Progress), FIELD(ChapterName), FIELD(MovesText), FIELD(ChapterDesc),
            FIELD(chapter), FIELD(MovesIcons), FIELD(ComingsoonObject), FIELD(StoryThumb), FIELD(playButton))
      .Operations(OPERATION(ChoosePart));
}
REGISTER(ChapterPreview);

void ChapterPreview::SetInfo(int story) {
  selected = Place::In(story);
  parts->SetInfo(story, selected.part);
  ShowPart(selected.part);
  LiveOpsManager::onEventChanged->AddOnce({this, &ChapterPreview::ShowPrice});
  StoreConstants::MoveDeductionCallback->AddOnce({this, &ChapterPreview::ShowPrice});
}

void ChapterPreview::ChoosePart(int part) {
  bool isOpen = part == 1 || PartTabs::IsPart2Open(selected.story);
  StoryLaunchEvents::SelectContentFirebaseEvents(selected.story, part, isOpen ? "unlocked" : "locked",
                                                 G::select_content_source);
  ShowPart(part);
}

// At the chapter where the player is in that part. Part 2 waits for the end of part 1, a chapter for its day.
void ChapterPreview::ShowPart(int part) {
  selected = Place::In(selected.story, part);
  selected.MakeTopic();
  auto config = G::ResolveStoryConfig(selected.story);
  if (!config) return;
  int story = selected.story, combined = selected.Combined();
  int count = std::max(selected.chapter, config->GetChapterCount(part - 1));  // it may have grown since
  bool isOpen = part == 1 || PartTabs::IsPart2Open(story);
  bool isOut = DynamicConstants::IsChapterUnlocked(story, combined);
  Progress->SetText(G::IsMicrodramaStory(story)
                        ? fmt::format("{} {}/{}", TextLocalization::Get("episode"), selected.chapter, count)
                        : LocalizeConstants::ChapterLocalized(selected.chapter, count));
  ChapterName->SetText(ChapterDetailConstants::GetChapterName(story, combined));
  ChapterDesc->SetText(isOpen ? ChapterDetailConstants::GetChapterDescription(story, combined)
                              : TextLocalization::Get(fmt::format("S{}part2message", story)));
  config->SetIntroImage(part, StoryThumb, false);
  chapter->SetActive(isOpen);
  ComingsoonObject->node->SetActive(isOpen && !isOut);
  ComingsoonObject->SetText(ChapterDetailConstants::GetReleaseText(story));
  if (isOpen && !isOut) ChapterEndEvents::TriggerDisplayComingSoonEvents("level_select");
  playButton->SetInteractable(isOpen && isOut);
  ShowPrice();
}

void ChapterPreview::ShowPrice() {
  int cost = ChapterPrice::Of(selected).amount;
  MovesIcons->SetActive(cost > 0);
  MovesText->SetText(MathUtil::FormatNumber(cost));
}

}  // namespace vym
