#include "browse/opening/StorySelectionPlayHandler.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/StoryLaunchEvents.h"
#include "browse/chapters/ChapterPlayNew.h"
#include "browse/opening/ChapterLauncher.h"
#include "browse/opening/ChapterPrice.h"
#include "remote/downloads/AssetBundleDownloadHelper.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using Answer = ChapterLauncher::Answer;

void StorySelectionPlayHandler::Play(int story) {
  if (ChapterLauncher::AskForStory(story, Action::Free(&Play, story)) != Answer::Starts) return;
  if (G::GetLevelProgress(story, LevelProgress::TYPE::UNLOCK) > 0) {
    // A chapter that is not out yet has nothing to download: the start screen says when it comes.
    Place next = Place::In(story);
    bool isOut = DynamicConstants::IsChapterUnlocked(story, next.Combined());
    if (!isOut || AssetBundleDownloadHelper::IsHere(next)) return ChapterPlayNew::Open(story);
    return PlayDirectly(next, "missions");
  }
  PlayDirectly(Place::In(story), "play");
  static const OnDevice<int> told{"ftue_story_select_story_screen"};
  if (told.Exists()) return;
  told = 1;
  VymFireBaseHelper::LogFireBaseEvent("ftue_story_select_story_screen",
                                      {{"content_name", G::getStoryName(story)}});
}

static void PlayAgain(Place chapter, std::string source) {
  StorySelectionPlayHandler::PlayDirectly(chapter, source);
}

void StorySelectionPlayHandler::PlayDirectly(const Place& chapter, const std::string& source) {
  int story = chapter.story;
  // First, since its answer leads here again.
  Action again = Action::Free(&PlayAgain, chapter, source);
  if (ChapterLauncher::AskForStory(story, again) != Answer::Starts) return;
  ChapterLauncher::From from{
      .source = source, .offlineAt = "home_screen_thumbnail", .outOfMovesAt = "missions"};
  // Whoever cannot start it now gets no moves for it either.
  if (ChapterLauncher::Ask(chapter, from) != Answer::Starts) return;
  ChapterPrice::AwardMoves(story);
  if (ChapterLauncher::Launch(chapter, from) != Answer::Starts) return;
  StoryLaunchEvents::StoryContentCombinedFirebaseEvents(story, chapter.part, "unlocked", source);
}

}  // namespace vym
