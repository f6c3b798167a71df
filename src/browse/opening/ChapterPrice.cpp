#include "browse/opening/ChapterPrice.h"

#include "analytics/VymFirebaseConstants.h"
#include "economy/wallet/StoreConstants.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/Place.h"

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
  VymFirebaseConstants::setRecentUnlockchapter(chapter);
  StoreConstants::Pay(Of(chapter));
  G::SetLevelProgress(chapter.story, chapter.Combined(), Progress::UNLOCK);
  StoreConstants::MoveDeductionCallback->Raise();
}

}  // namespace vym
