/*
 * Keeps where the reader is, and works out combined chapter numbers and whether a part or story
 * ends there. The story number is held in a static, while parts and chapters are saved values.
 * MakeCurrent writes them all and clears topic and ended, the two places that can stand in front
 * of Current.
 */
#include "state/Place.h"

#include "engine/app/PerLaunch.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;

static engine::PerLaunch<int> story{1};
static engine::PerLaunch<std::optional<Place>> topic, ended;
static const Synced<int> playingPart{"currentPlayingStoryPart", 1}, selectedPart{"S{}currentPlayingPart", 1},
    chapterOf{"Story{}Part{}currentChapterNumber", 1};

int PlaceValues::Story() { return vym::story; }
int PlaceValues::PlayingPart() { return playingPart; }
int PlaceValues::SelectedPart() { return GetCurrentSelectedStoryPart(Story()); }
int PlaceValues::Chapter() { return GetCurrentChapterNumber(Story(), PlayingPart()); }
int PlaceValues::GetCurrentSelectedStoryPart(int story) { return selectedPart.Of(story); }
int PlaceValues::GetCurrentChapterNumber(int story, int part) { return chapterOf.Of(story, part); }

int Place::Combined() const {
  auto config = part == 1 ? nullptr : G::ResolveStoryConfig(story);
  // Chapter 5 of part 2 becomes 15 after ten chapters in part 1. Without a record the chapter
  // stays as it is.
  return config ? chapter + config->GetChapterCount(0) : chapter;
}

bool Place::IsLastOfPart() const {
  auto config = G::ResolveStoryConfig(story);
  // An unknown story counts as being at its last chapter, and so does a chapter beyond the count.
  return !config || chapter >= config->GetChapterCount(part - 1);
}

bool Place::EndsStory() const {
  auto config = G::ResolveStoryConfig(story);
  return IsLastOfPart() && part >= (config ? config->GetNumberOfParts() : 1);
}

Place Place::Current() {
  return {G::currentStoryNumber, G::currentPlayingStoryPart, G::currentChapterNumber};
}

Place Place::In(int story) {
  auto config = G::ResolveStoryConfig(story);
  int part = G::GetCurrentSelectedStoryPart(story), parts = config ? config->GetNumberOfParts() : 1;
  // A saved part that the story does not have falls back to part 1.
  return In(story, part >= 1 && part <= parts ? part : 1);
}

Place Place::In(int story, int part) {
  return {story, part, std::max(1, G::GetCurrentChapterNumber(story, part))};
}

void Place::MakeCurrent() const {
  vym::story = story;
  playingPart = part;
  selectedPart.Of(story) = part;
  chapterOf.Of(story, part) = std::max(1, chapter);
  // Left standing, these would still hide the new place from Topic and Ended.
  vym::topic->reset();
  vym::ended->reset();
}

Place Place::Topic() {
  Place ofScreen = *ended && G::IsStoryPlayScene() ? **ended : Current();
  // A topic that was set wins; an ended chapter comes next, but only in a play scene.
  return topic->value_or(ofScreen);
}
void Place::MakeTopic() const { topic = *this; }

// The start screen is a page itself, whatever opens and closes above it.
void Place::DropTopic() {
  if (G::ActiveSceneName() != "ChapterStartScreen") topic->reset();
}

Place Place::Ended() {
  // Elsewhere an ended place that was left over is passed by.
  bool isAtEnd = G::IsStoryPlayScene() || G::ActiveSceneName() == "ChapterEndScreen";
  return *ended && isAtEnd ? **ended : Topic();
}
void Place::MakeEnded() const { ended = *this; }

}  // namespace vym
