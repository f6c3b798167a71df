#include "browse/opening/StoryPlayHandler.h"

#include "analytics/events/StoryLaunchEvents.h"
#include "browse/opening/ChapterLauncher.h"
#include "browse/opening/ChapterPrice.h"
#include "browse/opening/ChapterSelectionPopup.h"
#include "browse/opening/StoryStartInfoPopup.h"
#include "engine/app/Contains.h"
#include "remote/downloads/AssetBundleDownloadHelper.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using Answer = ChapterLauncher::Answer;

bool StoryPlayHandler::IsContinuePlayingStory(int ID) {
  auto playing = DynamicConstants::GetGenreData(GameConfig::Categories::CONTINUE_PLAYING).stories;
  return Contains(playing, ID);
}

static bool IsPageOpen() { return PopupManager::Instance().GetPopupOfType<ChapterSelectionPopup>(); }
static bool IsStarted(int story) { return G::GetLevelProgress(story, LevelProgress::TYPE::UNLOCK) > 0; }
static bool IsMiniStory(int story) {
  auto config = G::ResolveStoryConfig(story);
  return config && config->IsMiniStory();
}

// From the story's page a chapter waits for moves; without it the player taps the card again.
static ChapterLauncher::From Origin(const std::string& source) {
  return {.source = source, .waitsForMoves = IsPageOpen()};
}

static bool OffersChapters(const Place& chapter, const std::string& source) {
  static constexpr std::array direct{"story_recommendation_popup", "ftue_story_recommendation_popup",
                                     "chapter_select", "chapter_list", "incomplete_part_2_popup_playnow"};
  if (Contains(direct, source) || IsMiniStory(chapter.story)) return false;
  bool episodes = G::IsMicrodramaStory(chapter.story);
  if (episodes && G::GetLastCompletedChapter(chapter.story, 1) <= 0) return false;
  if (IsStarted(chapter.story)) return true;
  bool isNew = Contains(GameData::gameConfigManager->gameConfig().newStories, chapter.story);
  auto config = G::ResolveStoryConfig(chapter.story);
  bool isDownloaded = config && config->IsDownloadable() && AssetBundleDownloadHelper::IsHere(chapter);
  return !isNew && (episodes || isDownloaded);
}

static void OpenStory(const Place& chapter, const std::string& source) {
  if (OffersChapters(chapter, source) && !IsPageOpen()) {
    if (auto* chapters = PopupManager::Instance().Open<ChapterSelectionPopup>("ChapterSelectionPopup")) {
      chapters->SetInfo(chapter.story, source);
      return chapters->Show();
    }
  }
  ChapterLauncher::Launch(chapter, Origin(source));
}

static void BeginStory(const Place& chapter, const std::string& source) {
  if (IsMiniStory(chapter.story)) {
    G::isMovesGiven.Of(chapter.story) = true;  // it costs none
  } else {
    ChapterPrice::AwardMoves(chapter.story);
  }
  OpenStory(chapter, source);
}

static void Play(const Place& chapter, const std::string& source) {
  int story = chapter.story;
  if (ChapterLauncher::AskForStory(story, Action::Free(&Play, chapter, source)) != Answer::Starts) return;
  if (!IsPageOpen()) {
    bool isOut = DynamicConstants::IsChapterUnlocked(story, chapter.Combined());
    StoryLaunchEvents::StoryContentCombinedFirebaseEvents(story, chapter.part, isOut ? "unlocked" : "locked",
                                                          source);
  }
  if (IsStarted(story)) return OpenStory(chapter, source);
  // Whoever cannot start it now gets nothing for it either.
  if (ChapterLauncher::Ask(chapter, Origin(source)) != Answer::Starts) return;
  // Whoever has to wait for it reads about it there.
  bool introduces = !G::isMovesGiven.Of(story) && AssetBundleDownloadHelper::IsHere(chapter) &&
                    !G::IsMicrodramaStory(story) && !IsMiniStory(story);
  auto* intro =
      introduces ? PopupManager::Instance().Open<StoryStartInfoPopup>("StoryStartInfoPopup") : nullptr;
  if (!intro) return BeginStory(chapter, source);
  intro->SetInfo(story, Action::Free(&BeginStory, chapter, source), source);
  intro->Show();
}

void StoryPlayHandler::OnPlayStory(int storyID, const std::string& source) {
  Play(Place::In(storyID), source);
}
void StoryPlayHandler::OnPlayStory(const Place& chapter, const std::string& source) { Play(chapter, source); }

}  // namespace vym
