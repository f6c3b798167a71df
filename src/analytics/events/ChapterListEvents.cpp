#include "analytics/events/ChapterListEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;

// At the end of a chapter it is the finished one.
static bool IsAtEnd() { return G::ActiveSceneName() == "ChapterEndScreen"; }
static int LevelInList(const Place& chapter) {
  return IsAtEnd() ? G::GetRecentCompletedChapter(chapter.story) : chapter.chapter;
}
static EventParms PartInList(const Place& chapter) {
  return Common::Part(IsAtEnd() ? EventContext::Told() : chapter);
}

void ChapterListEvents::ChapterListShownEvents(const std::string& source, const Place& chapter) {
  EventParms type{"story_type", EventContext::GetStoryType(chapter.story)};
  std::string button = fmt::format("{} {}", G::getStoryName(chapter.story), chapter.part);
  VymFireBaseHelper::LogFireBaseEvent("screen", {type, {"level_select_chapter_button", button}});
  VymFireBaseHelper::LogFireBaseEvent(
      "chapters_button", {{"source", source},
                          {"count_moves_shown", DynamicConstants::MovesToUnlockChapter(chapter.story)},
                          PartInList(chapter),
                          {"action", "shown"},
                          type,
                          {"level", LevelInList(chapter)}});
}

void ChapterListEvents::ChapterListTapEvents(const std::string& source, const std::string& button_name,
                                             const Place& chapter) {
  VymFireBaseHelper::LogFireBaseEvent("chapters_button",
                                      {{"source", source},
                                       PartInList(chapter),
                                       {"action", "tap"},
                                       {"button_name", button_name},
                                       {"story_type", EventContext::GetStoryType(chapter.story)},
                                       {"level", LevelInList(chapter)}});
}

void ChapterListEvents::FavouriteButtonEvents(const std::string& source, const std::string& action,
                                              const std::string& button_name) {
  std::vector<std::string> names;
  for (int story : DynamicConstants::GetGenreData(GameConfig::Categories::TOP10).stories)
    names.push_back(G::getStoryName(story));
  VymFireBaseHelper::LogFireBaseEvent("favourite_chapter",
                                      {Common::Part(EventContext::Told()),
                                       {"level", EventContext::GetLevelNumber()},
                                       {"source", source},
                                       {"button_name", button_name},
                                       {"story_ids", fmt::format("{}", fmt::join(names, ","))},
                                       Common::StoryType(),
                                       {"action", action}});
}

void ChapterListEvents::FavouriteChapterEvents(const Place& chapter, bool isFavourite) {
  VymFireBaseHelper::LogFireBaseEvent("favourite_chapter",
                                      {Common::Part(chapter),
                                       {"level", chapter.Combined()},
                                       {"button_name", isFavourite ? "select" : "unselect"},
                                       {"story_type", EventContext::GetStoryType(chapter.story)},
                                       {"action", isFavourite ? "like" : "dislike"}});
}

void ChapterListEvents::ExpandTextEvents(const std::string& source, const std::string& action) {
  VymFireBaseHelper::LogFireBaseEvent(
      "tap_expand_dialogue",
      {Common::Part(), {"level", G::currentChapterNumber}, {"source", source}, {"action", action}});
}

void ChapterListEvents::GameplayEvents() {
  G::totalGameplays += 1;
  VymFireBaseHelper::LogFireBaseEvent("gameplay", {{"gplay_count", G::totalGameplays}});
  StartScreenEvents();
}

void ChapterListEvents::StartScreenEvents() {
  VymFireBaseHelper::LogFireBaseEvent(
      "screen", {Common::StoryType(),
                 {"start_screen", fmt::format("{} {}", G::getStoryName(), G::currentPlayingStoryPart)}});
}

}  // namespace vym
