#include "browse/chapters/FavouriteButton.h"

#include "analytics/events/ChapterListEvents.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Toggle.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void FavouriteButton::Describe(Description<FavouriteButton, Component>& it) {
  it.Operations(OPERATION(OnToggle));
}
REGISTER(FavouriteButton);

void FavouriteButton::SetInfo(int _story, const std::string& _source) {
  story = _story;
  source = _source;
  ShowState();
  OnFavouriteToggle->AddOnce({this, &FavouriteButton::ShowState});
}

void FavouriteButton::ShowState() {
  node->Need<Toggle>()->SetSilently(Contains(G::GetFavoriteStories(), story));
}

void FavouriteButton::OnToggle(bool on) {
  on ? G::AddToFavourite(story) : G::RemoveFromFavourite(story);
  GameData::Save(true);
  ChapterListEvents::FavouriteButtonEvents(source, "tap", on ? "select" : "unselect");
  OnFavouriteToggle->Raise();
}

}  // namespace vym
