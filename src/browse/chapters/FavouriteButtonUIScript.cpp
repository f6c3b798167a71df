#include "browse/chapters/FavouriteButtonUIScript.h"

#include "analytics/events/ChapterListEvents.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Toggle.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void FavouriteButtonUIScript::Describe(Description<FavouriteButtonUIScript, Component>& it) {
  it.Operations(OPERATION(SelectIcon));
}
REGISTER(FavouriteButtonUIScript);

void FavouriteButtonUIScript::SetInfo(const Place& _chapter) {
  chapter = _chapter;
  node->Need<Toggle>()->SetSilently(G::GetFavouriteChapterValue(chapter.story, chapter.Combined()));
}

void FavouriteButtonUIScript::SelectIcon(bool isFavourite) {
  G::SetChapterAsFavourite(chapter.story, chapter.Combined(), isFavourite);
  GameData::Save(true);
  ChapterListEvents::FavouriteChapterEvents(chapter, isFavourite);
}

}  // namespace vym
