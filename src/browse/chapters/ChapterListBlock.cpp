#include "browse/chapters/ChapterListBlock.h"

#include "browse/chapters/FavouriteButtonUIScript.h"
#include "browse/chapters/LongText.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "browse/opening/ChapterPrice.h"
#include "engine/app/Contains.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Toast.h"
#include "remote/values/LiveOpsManager.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "ui/MathUtil.h"
#include "ui/ToggleImage.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ChapterListBlock::Describe(Description<ChapterListBlock, Component>& it) {
  it.Fields(FIELD(ChapterNumber), FIELD(ChapterName), FIELD(movesText), FIELD(ChapterDescription),
            FIELD(movesGO), FIELD(LockedMask), FIELD(BookmarkPatch), FIELD(dresupObject),
            FIELD(parallelTrackObject), FIELD(texts), FIELD(lock), FIELD(playImage), FIELD(goOnImage),
            FIELD(background), FIELD(heart))
      .Operations(OPERATION(OnPlay), OPERATION(OnLocked));
}
REGISTER(ChapterListBlock);

// Each opens the next. What was paid for, but not reached, waits too.
static bool IsLocked(const Place& chapter) {
  int before = chapter.Combined() - 1;
  return before > 0 && !G::HasChapterBeenCompleted(chapter.story, before) && !G::AllChapterUnlockStatus;
}

ChapterListBlock::State ChapterListBlock::GetState() const {
  if (IsLocked(chapter)) return State::Locked;
  bool isHere = G::shouldShowBookmark.Of(chapter.story) && chapter == Place::In(chapter.story);
  return isHere ? State::Current : State::Open;
}

static bool HasTrack(const StoryConfig& story, int chapter) {
  return std::ranges::any_of(story.GetParallelTrackInfo(),
                             [&](const ParallelTrackInfo& track) { return track.option == chapter; });
}

void ChapterListBlock::SetInfo(const Place& _chapter, ActionWith<Place> _play) {
  chapter = _chapter;
  play = std::move(_play);
  int story = chapter.story, combined = chapter.Combined();
  node->name = fmt::format("Chapter{}", combined);
  ChapterNumber->SetText(LocalizeConstants::ChapterNumber(story, chapter.chapter));
  ChapterName->SetText(ChapterDetailConstants::GetChapterName(story, combined));
  ChapterDescription->SetText(ChapterDetailConstants::GetChapterDescription(story, combined));
  auto config = G::ResolveStoryConfig(story);
  dresupObject->SetActive(config && Contains(config->GetDressupChapters(), combined));
  parallelTrackObject->SetActive(config && HasTrack(*config, combined));

  State state = GetState();
  background->ToggleImageTo(int(state));
  texts->GetOrAdd<CanvasGroup>()->SetAlpha(state == State::Locked ? 0.65f : 1);
  playImage->SetActive(state == State::Open);
  goOnImage->SetActive(state == State::Current);
  BookmarkPatch->SetActive(state == State::Current);
  lock->SetActive(state == State::Locked);
  heart->node->SetActive(state != State::Locked);
  heart->SetInfo(chapter);
  LockedMask->SetActive(state == State::Locked);
  ShowPrice();
  LiveOpsManager::onEventChanged->AddOnce({this, &ChapterListBlock::ShowPrice});
  StoreConstants::MoveDeductionCallback->AddOnce({this, &ChapterListBlock::ShowPrice});
}

void ChapterListBlock::ShowPrice() {
  int cost = ChapterPrice::Of(chapter).amount;
  movesGO->SetActive(cost > 0);
  movesText->SetText(MathUtil::FormatNumber(cost));
}

void ChapterListBlock::OnLocked() {
  Toast::Show(
      TextLocalization::Get(G::IsMicrodramaStory(chapter.story) ? "episode_locked" : "chapter_locked"));
}

}  // namespace vym
