#include "chapter/end/FinishedChapter.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/ChapterEndEvents.h"
#include "rewards/RewardSystem.h"
#include "rewards/missions/CheckForAchievements.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/saves/SaveManager.h"
#include "story/saves/SaveScript.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using Progress = LevelProgress::TYPE;

static void KeepProgress(const Place& finished) {
  G::SetLevelProgress(finished.story, finished.Combined(), Progress::COMPLETED);
  G::SetLevelProgress(finished.story, finished.Combined(), Progress::RECENT_COMPLETED);
  G::SetLevelProgress(finished.story, 0, Progress::PLAYING);
  auto furthest = G::LastCompletedChapter.Of(finished.story, finished.part);
  furthest = std::max<int>(furthest, finished.chapter);
  if (finished.IsLastOfPart() && !finished.EndsStory()) {
    G::isStoryPartCompleted.Of(finished.story, finished.part) = true;
    VymFireBaseHelper::LogFireBaseEvent(
        "unlock_story_part",
        {{"content_name", G::getStoryName()}, {"level", finished.chapter}, {"story_part", 2}});
  }
}

// Whoever reads part 1 again goes on in part 2 where they were.
static void GoOn(const Place& finished) {
  auto [story, part, chapter] = finished;
  if (!finished.IsLastOfPart()) return Place{story, part, chapter + 1}.MakeCurrent();
  G::LastPlayedChapter.Of(story, part) = 1;
  Place{story, part, 1}.MakeCurrent();
  finished.EndsStory() ? Place{story, 1, 1}.MakeCurrent() : Place::In(story, part + 1).MakeCurrent();
}

static void CloseStory(int story) {
  G::AddtoStoryCompleteList(story);
  ChapterEndEvents::TriggerStoryCompleteEvents();
  StoryIds playing = G::ContinuePlayingList;
  std::erase(playing, story);
  G::ContinuePlayingList = playing;
}

void FinishedChapter::KeepBooks() {
  Place finished = Place::Current();
  std::string chat = G::GetCurrentChatSaveDataID();
  G::OnSessionPlayedChapterCount += 1;
  G::FTUEChapterCompleteCount += 1;
  G::totalGameplays += 1;
  G::isRewind = false;
  G::ResetHairVideosRewardsCounts();
  ChapterComepleteModule::UpdateProgress(1);
  KeepProgress(finished);
  VymFireBaseHelper::LogFireBaseEvent("gameplay_completed_level",
                                      {{"story_type", EventContext::GetCurrentStoryType()},
                                       {"content_name", G::GetLastPlayedContentName()},
                                       {"level", finished.Combined(), G::IsMicrodramaStory()},
                                       {"gplay_count", G::totalGameplays}});
  CheckForAchievements::ChapterCompleteAchievement();
  if (finished.EndsStory()) CloseStory(finished.story);
  GoOn(finished);
  finished.MakeEnded();
  GameData::Save(true);
  // Only now: until the chapter is known as finished, its save points lead back into it.
  if (auto* saves = SaveScript::Instance()) saves->DeleteSaves();
  SaveManager::Instance().ClearChatSaveData(chat);
}

}  // namespace vym
