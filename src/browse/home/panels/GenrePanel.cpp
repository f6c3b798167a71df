#include "browse/home/panels/GenrePanel.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/HomeEvents.h"
#include "browse/home/rows/StoryPlayButtonNew.h"
#include "engine/layout/LayoutGroup.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/ListView.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using Categories = GameConfig::Categories;

void GenrePanel::Describe(Description<GenrePanel, Component>& it) {
  it.Fields(FIELD(genrePanelUI), FIELD(HeartImage), FIELD(finishedImage), FIELD(tiles), FIELD(container),
            FIELD(categoryIcon), FIELD(picture), FIELD(GenreText), FIELD(GenreInfoText))
      .Operations(OPERATION(HideGenrePanel));
}
REGISTER(GenrePanel);

// As many cards side by side as the screen has room for; the first one is in the template.
void GenrePanel::Created() {
  const Node* card = tiles->Child(0);
  float gap = tiles->Need<LayoutGroup>()->Spacing().x, step = card->Size().x + gap;
  columns = std::max(1, int((node->Size().x - 2 * 40 + gap) / step));
  for (int i = 1; i < columns; ++i) Clone(card);
  tiles->SetSize({float(columns) * step - gap, tiles->Size().y});
}

bool GenrePanel::IsVisible() const { return genrePanelUI->IsActive(); }

void GenrePanel::SetupGenrePanelUI(const StoryOrder& order, const std::string& panelSource,
                                   const std::string& mood, Action closedCallback) {
  SaveScrollPosition();
  list = order;
  if (list.category != Categories::CONTINUE_PLAYING) {
    list.stories = GameData::gameConfigManager->OnlyAvailable(std::move(list.stories));
  }
  source = panelSource;
  onClosed = std::move(closedCallback);
  moodId = mood;
  lastGenreID = list.category;
  lastMoodId = mood;
  genrePanelUI->SetActive(true);
  ShowTitle();
  ShowEmptyNotice();
  int rows = (int(list.stories.size()) + columns - 1) / columns;
  container->Show(rows, {this, &GenrePanel::ShowRow});
  container->Stop();
  container->SetOffset({0, (*ScrollPositions)[IdentityKey()]});
  HomeEvents::CategoryShownEvents(list.stories, AnalyticsLabel());
}

void GenrePanel::ShowTitle() {
  const auto& moods = GameData::gameConfigManager->gameConfig().moodOrder;
  auto mood = std::ranges::find(moods, moodId, &MoodOrder::moodId);
  std::string icon = mood == moods.end() ? StoryShelf::NameOf(list.category) : mood->icon;
  categoryIcon->SetSprite(Sprite::FromPath("UI/StorySelection/CategoryIcons/" + icon));
  GenreText->SetKey(moodId.empty() ? StoryShelf::KeyOf(list.category) : "mood_" + moodId);
  // Behind the title stands what the list begins with.
  auto first = list.stories.empty() ? nullptr : GameConstants::ResolveStoryConfig(list.stories.front());
  picture->node->SetActive(first != nullptr);
  if (first) first->SetBanner(1, picture);
}

void GenrePanel::ShowEmptyNotice() const {
  bool isEmpty = list.stories.empty(), isFavourites = list.category == Categories::FAVOURITE_STORIES;
  GenreInfoText->node->SetActive(isEmpty);
  HeartImage->SetActive(isEmpty && isFavourites);
  finishedImage->SetActive(isEmpty && !isFavourites);
  GenreInfoText->SetKey(isFavourites ? "no_favourite_story" : "no_completed_story");
}

void GenrePanel::ShowRow(Node* row, int index) {
  Node* cards = row->ChildCount() == columns ? row : row->Child(0);
  for (int i = 0; i < columns; ++i) {
    int place = index * columns + i;
    Node* card = cards->Child(i);
    card->SetActive(place < int(list.stories.size()));
    if (card->IsActive()) card->Need<StoryPlayButtonNew>()->SetInfo(list, place, source, true);
  }
}

// --- Closing

void GenrePanel::HideGenrePanel() {
  if (!IsVisible()) return;
  SaveScrollPosition();
  VymFireBaseHelper::LogFireBaseEvent("display_category",
                                      {{"action", "close"}, {"category", AnalyticsLabel()}});
  genrePanelUI->SetActive(false);
  lastGenreID = Categories::NONE;
  lastMoodId->clear();
  std::exchange(onClosed, {})();
}

bool GenrePanel::OnBackKey() {
  bool isOpen = IsVisible();
  HideGenrePanel();
  return isOpen;
}

std::string GenrePanel::IdentityKey() const { return StoryShelf::NameOf(list.category) + ":" + moodId; }

void GenrePanel::SaveScrollPosition() const {
  if (genrePanelUI && IsVisible()) (*ScrollPositions)[IdentityKey()] = container->Offset().y;
}

// --- Events

std::string GenrePanel::AnalyticsLabel() const {
  bool fromTile = source.find("category_list") != source.npos;
  return (fromTile ? "category_list_" : "") +
         (moodId.empty() ? StoryShelf::KeyOf(list.category) : "mood_" + moodId);
}

}  // namespace vym
