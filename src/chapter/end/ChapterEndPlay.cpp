#include "chapter/end/ChapterEndPlay.h"

#include "analytics/events/ChapterListEvents.h"
#include "browse/opening/ChapterLauncher.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "state/Place.h"

using namespace engine;

namespace vym {

void ChapterEndPlay::Describe(Description<ChapterEndPlay, Component>&) {}
REGISTER(ChapterEndPlay);

void ChapterEndPlay::Play(const Place& chapter, const std::string& source) {
  ChapterLauncher::Launch(chapter, {.source = source,
                                    .offlineAt = "end_screen",
                                    .outOfMovesAt = "out_of_moves_popup_chapter_end",
                                    .placement = GameConstants::RVP_LevelEndMoves,
                                    .waitsForMoves = true,
                                    .accepted = Action::Free(&ChapterListEvents::StartScreenEvents)});
}

}  // namespace vym
