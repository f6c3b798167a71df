#include "browse/opening/ChapterPrice.h"

#include "analytics/events/ChapterStartEvents.h"
#include "analytics/events/StoryLaunchEvents.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "state/StoreConstants.h"

namespace vym {

using G = GameConstants;
using Progress = LevelProgress::TYPE;

static bool IsUnlocked(const Place& chapter) {
  return G::GetLevelProgress(chapter.story, Progress::UNLOCK) >= chapter.Combined();
}

Price ChapterPrice::Of(const Place& chapter) {
  return {IsUnlocked(chapter) ? 0 : DynamicConstants::MovesToUnlockChapter(chapter.story),
          Reward::Type::MOVE};
}

bool ChapterPrice::CanPay(const Place& chapter) { return StoreConstants::Covers(Of(chapter)); }

void ChapterPrice::Pay(const Place& chapter) {
  if (IsUnlocked(chapter)) return;
  ChapterStartEvents::setRecentUnlockchapter(chapter);
  StoreConstants::Pay(Of(chapter));
  G::SetLevelProgress(chapter.story, chapter.Combined(), Progress::UNLOCK);
  StoreConstants::MoveDeductionCallback->Raise();
}

void ChapterPrice::AwardMoves(int story) {
  if (G::isMovesGiven.Of(story)) return;
  StoryLaunchEvents::AwardMovesFirebaseEvents(story);
  int missing = DynamicConstants::MoveAwardFactor - StoreConstants::totalMoves;
  if (missing > 0) StoreConstants::Earn({missing, Reward::Type::MOVE});
  G::isMovesGiven.Of(story) = true;
}

}  // namespace vym
