#include "browse/home/rows/MyLibraryGenre.h"

#include "analytics/VymFireBaseHelper.h"
#include "engine/template/Describe.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

void MyLibraryGenre::Describe(Description<MyLibraryGenre, Component>& it) {
  it.Operations(OPERATION(OnFavourite), OPERATION(OnCompleteStory));
}
REGISTER(MyLibraryGenre);

// The first tap on a device has an event of its own.
static void TellTap(const std::string& list) {
  static const OnDevice<bool> tapped{"tap_ftue_{}"};
  auto before = tapped.Of(list);
  VymFireBaseHelper::LogFireBaseEvent((before.Exists() ? "tap_" : "tap_ftue_") + list, {{"action", "tap"}});
  before = true;
}

void MyLibraryGenre::OnFavourite() {
  TellTap("favourite_stories");
  openGenrePanel(StoryShelf::Of(GameConfig::Categories::FAVOURITE_STORIES), "mylibrary_favorite");
}

void MyLibraryGenre::OnCompleteStory() {
  TellTap("completed_stories");
  openGenrePanel(StoryShelf::Of(GameConfig::Categories::COMPLETED_STORIES), "mylibrary_completed");
}

}  // namespace vym
