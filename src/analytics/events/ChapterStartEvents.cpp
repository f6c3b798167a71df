#include "analytics/events/ChapterStartEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "state/StoreConstants.h"

namespace vym {

using G = GameConstants;

void ChapterStartEvents::setRecentUnlockchapter(const Place& unlocked) {
  int chapter = unlocked.Combined();
  recentStory = unlocked.story;
  recentChapter = chapter == 1 ? 0 : chapter;  // the first one is started with what is left
  recentOpeningMoves = StoreConstants::totalMoves;
  unlockedInThisRun = true;
}

// The moves before this chapter was unlocked, the first time it starts after that.
int ChapterStartEvents::OpeningMoves() {
  bool unlocked = unlockedInThisRun && recentStory == G::currentStoryNumber &&
                  recentChapter == G::combinedChapterNumber();
  if (!unlocked) return StoreConstants::totalMoves;
  int moves = recentOpeningMoves;
  recentChapter.Delete();
  recentStory.Delete();
  recentOpeningMoves.Delete();
  unlockedInThisRun = false;
  return moves;
}

void ChapterStartEvents::StartLevelFirebaseEvents(const std::string& source) {
  auto story = G::GetStoryConfig();
  int part = std::clamp(int(G::currentPlayingStoryPart), 1, story ? story->GetNumberOfParts() : 1);
  int cost = DynamicConstants::MovesToUnlockChapter(G::currentStoryNumber);
  VymFireBaseHelper::LogFireBaseEvent("start_level",
                                      {{"content_name", fmt::format("{}_{}", G::getStoryName(), part)},
                                       {"level", G::currentChapterNumber},
                                       {"combinedlevel", G::combinedChapterNumber()},
                                       {"opening_coin_balance", StoreConstants::totalCoins},
                                       Common::StoryType(),
                                       {"feature_source", std::exchange(*G::featureSource, ""), Optional},
                                       {"opening_move_balance", OpeningMoves()},
                                       {"parallel_track", EventContext::GetParallelTrack(), Optional},
                                       {"checkpoint_no", G::LastSavedScene},
                                       {"session_count", G::sessionCount},
                                       {"count_moves_spent", cost},
                                       {"source", (cost <= 0 ? "special_events_" : "") + source},
                                       {"rank", EventContext::GetTop10Rank(), Optional},
                                       {"internet", int(G::NetAvailable())}});
  TriggetGamePlayEvents();
}

// Some of the chapter starts on this device are events of their own, each once for an account.
void ChapterStartEvents::TriggetGamePlayEvents() {
  static constexpr std::array milestones{5, 10, 15, 20, 25, 50, 100};
  gameplays += 1;
  int index = int(std::ranges::find(milestones, int(gameplays)) - milestones.begin());
  if (index == int(milestones.size()) || index <= lastMilestone) return;
  VymFireBaseHelper::LogFireBaseEvent(fmt::format("gameplay_{}", gameplays),
                                      {Common::Part(), {"level", EventContext::GetLevelNumber()}});
  lastMilestone = index;
}

}  // namespace vym
