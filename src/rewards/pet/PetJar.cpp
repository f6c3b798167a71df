#include "rewards/pet/PetJar.h"

#include "analytics/events/PetEvents.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "engine/app/Contains.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/pet/ProgressiveRewardData.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

namespace {

// The save points of a story that have brought coins: "3_0_5" is the fifth one of chapter 3 on the first
// track.
struct ProgressionDataStruct {
  std::vector<std::string> progressList;
  RECORD(progressList)
};
const Synced<ProgressionDataStruct> progress{"progressiverewards_{0}"};

bool CanClaimed(int savePoints, int chapter) {
  return savePoints == 2 || savePoints == 5 || (savePoints == 8 && chapter <= 3);
}

// From 0. A chapter outside all tracks is on the first.
int TrackOf(int chapter) {
  int base = ChapterDetailConstants::GetParallalBaseLevel(G::currentStoryNumber, chapter);
  auto chosen = G::ParallelTrack.Of(*G::currentStoryNumber, base);
  return base >= 0 && chosen.Exists() ? chosen - 1 : 0;
}

Synced<int> Saving() {
  StoreConstants::UpdatePetName();
  return StoreConstants::ProgressiveCoins();
}

}  // namespace

bool PetJar::IsThere() {
  return Contains(DynamicConstants::GetProgressiveRewardData().storyList, *G::currentStoryNumber);
}

int PetJar::Coins() { return Saving(); }

int PetJar::Percent() {
  int milestone = G::progressiveCoinsMilestone;
  return milestone > 0 ? int(std::clamp<int64_t>(int64_t(Coins()) * 100 / milestone, 0, 100)) : 0;
}

int PetJar::Claimable() {
  int milestone = G::progressiveCoinsMilestone;
  return IsFull() ? Coins() / milestone * milestone : 0;
}

int PetJar::Award(int savePoints) {
  int chapter = G::combinedChapterNumber(), coins = DynamicConstants::GetProgressiveRewardData().reward;
  std::string entry = fmt::format("{}_{}_{}", chapter, TrackOf(chapter), savePoints);
  ProgressionDataStruct known = progress;
  if (coins <= 0 || !CanClaimed(savePoints, chapter) || Contains(known.progressList, entry)) return 0;
  known.progressList.push_back(entry);
  progress = known;
  Saving() += coins;
  GameData::Save(true);
  PetEvents::TriggerProgressiveRewards(coins, Coins(), savePoints, G::progressiveCoinsMilestone);
  return coins;
}

void PetJar::Take(int coins) { Saving() -= coins; }

}  // namespace vym
