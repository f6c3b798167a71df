#include "browse/opening/ChapterPrice.h"

#include "analytics/VymFirebaseConstants.h"
#include "economy/wallet/StoreConstants.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;
using Progress = LevelProgress::TYPE;

static bool IsUnlocked(int chapter) {
  return G::GetLevelProgress(G::currentStoryNumber, Progress::UNLOCK) >= chapter;
}

int ChapterPrice::Of(int chapter) {
  return IsUnlocked(chapter) ? 0 : DynamicConstants::MovesToUnlockChapter(G::currentStoryNumber);
}

static Price Moves(int chapter) { return {ChapterPrice::Of(chapter), Reward::Type::MOVE}; }

bool ChapterPrice::CanPay() { return StoreConstants::Covers(Moves(G::combinedChapterNumber())); }

void ChapterPrice::Pay() {
  int chapter = G::combinedChapterNumber();
  if (IsUnlocked(chapter)) return;
  VymFirebaseConstants::setRecentUnlockchapter();
  StoreConstants::Pay(Moves(chapter));
  G::SetLevelProgress(G::currentStoryNumber, chapter, Progress::UNLOCK);
  StoreConstants::MoveDeductionCallback->Raise();
}

}  // namespace vym
