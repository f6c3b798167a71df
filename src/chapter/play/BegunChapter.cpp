#include "chapter/play/BegunChapter.h"

#include "analytics/EventContext.h"
#include "browse/home/HomeGreetings.h"
#include "browse/opening/ChapterPrice.h"
#include "browse/search/SearchPopup.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;

void BegunChapter::KeepBooks(const Place& begun) {
  bool goesOn = G::lastStoryPlayedThisSession == G::getStoryName() &&
                G::lastCombinedChapterThisSession == begun.Combined();
  if (!goesOn) EventContext::lastBgChange = "";
  G::AddStoryToContinuePlaying(begun.story);
  G::shouldShowBookmark.Of(begun.story) = true;
  G::LastActiveCombinedChapter = begun.Combined();
  G::LastActiveChapter = begun.chapter;
  G::lastStoryPlayedThisSession = G::getStoryName();
  G::lastCombinedChapterThisSession = begun.Combined();
  G::lastPlayedStoryPartThisSession = begun.part;
  G::ShowStoryRecomendation = false;
  SearchPopup::Forget();
  HomeGreetings::showPopupUpsell = true;
  ChapterPrice::Pay(begun);  // whoever led here has done it, if they could
}

}  // namespace vym
