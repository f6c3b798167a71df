#include "browse/home/rows/GenreUIScript.h"

#include "analytics/VymFireBaseHelper.h"
#include "browse/home/StoryShelf.h"
#include "browse/home/rows/StoryPlayButtonNew.h"
#include "browse/opening/StorySelectionPlayHandler.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/widgets/ListView.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using Categories = GameConfig::Categories;

void GenreUIScript::Describe(Description<GenreUIScript, Component>& it) {
  it.Fields(FIELD(storiesContainer), FIELD(genreText), FIELD(seeAllButton), FIELD(fullRectButton),
            FIELD(categoryIcon))
      .Operations(OPERATION(OnSeeAll), OPERATION(OnReadOn));
}
REGISTER(GenreUIScript);

void GenreUIScript::Begin(const StoryOrder& list, OpenStoryList open) {
  dynamicGenre = list;
  row = StoryShelf::RowOf(list);
  openGenrePanel = std::move(open);
  node->name = StoryShelf::NameOf(list.category) + "Genre_Button";
  categoryIcon->SetSprite(
      Sprite::FromPath("UI/StorySelection/CategoryIcons/" + StoryShelf::NameOf(list.category)));
  genreText->SetKey(StoryShelf::KeyOf(list.category));
}

void GenreUIScript::SetInfo(const StoryOrder& list, OpenStoryList open) {
  Begin(list, std::move(open));
  size_t seenAtOnce = list.category == Categories::CONTINUE_PLAYING ? 4 : 3;
  for (Node* way : {seeAllButton.Get(), fullRectButton.Get()}) {
    if (way) way->SetActive(row.stories.size() > seenAtOnce);
  }
  storiesContainer->Show(int(row.stories.size()), {this, &GenreUIScript::ShowStory});
}

void GenreUIScript::ShowStory(Node* card, int index) {
  card->Need<StoryPlayButtonNew>()->SetInfo(row, index, StoryShelf::KeyOf(row.category), false);
}

void GenreUIScript::SetInfoAsSliver(const StoryOrder& list, OpenStoryList open) {
  Begin(list, std::move(open));
  isSliver = true;
  storiesContainer->node->SetActive(false);
  node->SetSize({node->Size().x, 110});
}

void GenreUIScript::OnSeeAll() {
  std::string category = StoryShelf::KeyOf(dynamicGenre.category);
  VymFireBaseHelper::LogFireBaseEvent("tap_category_see_all_button",
                                      {{"action", "tap"}, {"category", category}});
  openGenrePanel(dynamicGenre, (isSliver ? "sliver_show_" : "see_all_button_") + category);
}

// When each of them waits for its next chapter, the first one's start screen says so.
void GenreUIScript::OnReadOn() {
  if (row.stories.empty()) return;
  auto next = std::ranges::find_if(row.stories, &StoryShelf::GoesOn);
  StorySelectionPlayHandler::Play(next == row.stories.end() ? row.stories.front() : *next);
}

}  // namespace vym
