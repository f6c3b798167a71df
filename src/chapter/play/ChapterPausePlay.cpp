#include "chapter/play/ChapterPausePlay.h"

#include "analytics/EventContext.h"
#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/ChapterListEvents.h"
#include "browse/opening/ChapterLauncher.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void ChapterPausePlay::Describe(Description<ChapterPausePlay, Component>&) {}
REGISTER(ChapterPausePlay);

void ChapterPausePlay::PlayChapter(const Place& chapter) {
  EventContext::LastPlayedChapterForAbandon = *GameConstants::currentChapterNumber;
  ChapterLauncher::Launch(chapter, {.source = "pause_chapters_list",
                                    .offlineAt = "ingame",
                                    .outOfMovesAt = "out_of_moves_popup_chapterlist_pause",
                                    .accepted = {this, &ChapterPausePlay::GameplayEvents}});
}

void ChapterPausePlay::GameplayEvents() {
  ChapterListEvents::GameplayEvents();
  ChapterEndEvents::AbandonLevelFirebaseEvents("pause_chapter_list");
}

}  // namespace vym
