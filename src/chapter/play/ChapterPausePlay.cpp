#include "chapter/play/ChapterPausePlay.h"

#include "analytics/VymFirebaseConstants.h"
#include "browse/opening/ChapterLauncher.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using Events = VymFirebaseConstants;

void ChapterPausePlay::Describe(Description<ChapterPausePlay, Component>&) {}
REGISTER(ChapterPausePlay);

void ChapterPausePlay::PlayChapter(const Place& chapter) {
  Events::LastPlayedChapterForAbandon = *GameConstants::currentChapterNumber;
  ChapterLauncher::Launch(chapter, {.source = "pause_chapters_list",
                                    .offlineAt = "ingame",
                                    .outOfMovesAt = "out_of_moves_popup_chapterlist_pause",
                                    .accepted = {this, &ChapterPausePlay::GameplayEvents}});
}

void ChapterPausePlay::GameplayEvents() {
  Events::GameplayEvents();
  Events::AbandonLevelFirebaseEvents("pause_chapter_list");
}

}  // namespace vym
