#include "browse/opening/StoryPlayHandler.h"

#include "analytics/events/StoryLaunchEvents.h"
#include "browse/opening/ChapterSelectionPopup.h"
#include "browse/opening/StoryStartInfoPopup.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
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

void StoryPlayHandler::Describe(Description<StoryPlayHandler, Component>&) {}
REGISTER(StoryPlayHandler);

bool StoryPlayHandler::IsContinuePlayingStory(int ID) {
  auto playing = DynamicConstants::GetGenreData(GameConfig::Categories::CONTINUE_PLAYING).stories;
  return Contains(playing, ID);
}

void StoryPlayHandler::OnPlayStory(int storyID, const std::string& _source) {
  OnPlayStory(Place::In(storyID), _source);
}

void StoryPlayHandler::OnPlayStory(const Place& _chapter, const std::string& _source) {
  chapter = _chapter;
  source = _source;
  config = G::ResolveStoryConfig(chapter.story);
  Play();
}

static bool IsPageOpen() { return PopupManager::Instance().GetPopupOfType<ChapterSelectionPopup>(); }

void StoryPlayHandler::Play() {
  if (ChapterLauncher::AskForStory(chapter.story, {this, &StoryPlayHandler::Play}) != Answer::Starts) return;
  if (!IsPageOpen()) TellChoice();
  if (IsStarted() || BeginStory()) DecideHowToOpenStory();
}

void StoryPlayHandler::TellChoice() const {
  bool released = DynamicConstants::IsChapterUnlocked(chapter.story, chapter.Combined());
  StoryLaunchEvents::StoryContentCombinedFirebaseEvents(chapter.story, chapter.part,
                                                        released ? "unlocked" : "locked", source);
}

// From the story's page a chapter waits for moves; without it the player taps the card again.
ChapterLauncher::From StoryPlayHandler::Origin() const {
  return {.source = source, .waitsForMoves = IsPageOpen()};
}

bool StoryPlayHandler::IsStarted() const {
  return G::GetLevelProgress(chapter.story, LevelProgress::TYPE::UNLOCK) > 0;
}

bool StoryPlayHandler::BeginStory() {
  // Whoever cannot start it now gets nothing for it either.
  if (ChapterLauncher::Ask(chapter, Origin()) != Answer::Starts) return false;
  if (G::isMovesGiven.Of(chapter.story)) return true;
  // Whoever has to wait for it reads about it there.
  bool introduces = AssetBundleDownloadHelper::IsHere(chapter) && !G::IsMicrodramaStory(chapter.story) &&
                    !(config && config->IsMiniStory());
  auto* intro =
      introduces ? PopupManager::Instance().Open<StoryStartInfoPopup>("StoryStartInfoPopup") : nullptr;
  if (!intro) {
    GrantMoves();
    return true;
  }
  intro->SetInfo(chapter.story,
                 {this,
                  [this] {
                    GrantMoves();
                    DecideHowToOpenStory();
                  }},
                 source);
  intro->Show();
  return false;
}

// Once for each story; a mini story costs none.
void StoryPlayHandler::GrantMoves() {
  if (!config || !config->IsMiniStory()) StoryLaunchEvents::AwardMoves(chapter.story);
  G::isMovesGiven.Of(chapter.story) = true;
}

bool StoryPlayHandler::OffersChapters() const {
  static constexpr std::array direct{"story_recommendation_popup", "ftue_story_recommendation_popup",
                                     "chapter_select", "chapter_list", "incomplete_part_2_popup_playnow"};
  if (Contains(direct, source)) return false;
  if (config && config->IsMiniStory()) return false;
  bool episodes = G::IsMicrodramaStory(chapter.story);
  if (episodes && G::GetLastCompletedChapter(chapter.story, 1) <= 0) return false;
  if (IsStarted()) return true;
  bool isNew = Contains(GameData::gameConfigManager->gameConfig().newStories, chapter.story);
  bool isDownloaded = config && config->IsDownloadable() && AssetBundleDownloadHelper::IsHere(chapter);
  return !isNew && (episodes || isDownloaded);
}

void StoryPlayHandler::DecideHowToOpenStory() {
  if (OffersChapters() && !IsPageOpen()) {
    if (auto* chapters = PopupManager::Instance().Open<ChapterSelectionPopup>("ChapterSelectionPopup")) {
      chapters->SetInfo(this, chapter.story, source);
      return chapters->Show();
    }
  }
  ChapterLauncher::Launch(chapter, Origin());
}

}  // namespace vym
