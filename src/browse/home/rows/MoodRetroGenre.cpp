#include "browse/home/rows/MoodRetroGenre.h"

#include "analytics/VymFireBaseHelper.h"
#include "browse/home/StoryShelf.h"
#include "browse/home/rows/MoodRetroThumbnail.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/widgets/Pager.h"
#include "state/GameConfigManager.h"
#include "state/GameData.h"
#include "state/Saved.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using Categories = GameConfig::Categories;

void MoodRetroGenre::Describe(Description<MoodRetroGenre, Component>& it) {
  it.Fields(FIELD(pager), FIELD(page), FIELD(title), FIELD(description), FIELD(categoryIcon))
      .Operations(OPERATION(OnPageChanged), OPERATION(OnSeeAll));
}
REGISTER(MoodRetroGenre);

bool MoodRetroGenre::IsValidChild(Categories child) {
  const GameConfig& home = GameData::gameConfigManager->gameConfig();
  auto hasStories = [](const auto& list) {
    return !GameData::gameConfigManager->OnlyAvailable(list.stories).empty();
  };
  if (child == Categories::WHATS_YOUR_MOOD) return std::ranges::any_of(home.moodOrder, hasStories);
  const StoryOrder* list = GameConfigManager::FindStoryOrder(home, child);
  return list && hasStories(*list);
}

// The page after the one that was first last time.
static int AdvanceStartIndex(int pages) {
  static const OnDevice<int> startIndex{"mood_retro_start_index", -1};
  if (pages < 2) return 0;
  startIndex = (std::clamp(*startIndex, -1, pages - 1) + 1) % pages;
  return startIndex;
}

bool MoodRetroGenre::SetInfo(const std::vector<Categories>& children, OpenChild open) {
  openChild = std::move(open);
  page->node->SetActive(false);
  for (Categories child : children) {
    Sprite banner = Sprite::FromPath("UI/StorySelection/MoodRetroBanners/" + StoryShelf::NameOf(child));
    if (Contains(pages, child) || !banner || !IsValidChild(child)) continue;
    MoodRetroThumbnail* next = Clone(page.Get());
    next->node->SetActive(true);
    next->SetInfo(child, banner, openChild);
    pages.push_back(child);
  }
  if (pages.empty()) return false;
  int start = AdvanceStartIndex(int(pages.size()));
  pager->Refresh(start);
  OnPageChanged(start);
  return true;
}

void MoodRetroGenre::OnPageChanged(int index) {
  std::string child = StoryShelf::KeyOf(pages.at(size_t(index)));
  title->SetKey(child);
  description->SetKey(child + "_desc");
  categoryIcon->SetSprite(
      Sprite::FromPath("UI/StorySelection/CategoryIcons/" + StoryShelf::NameOf(pages[size_t(index)])));
}

void MoodRetroGenre::OnSeeAll() {
  Categories child = pages.at(size_t(pager->Page()));
  VymFireBaseHelper::LogFireBaseEvent("tap_category_see_all_button",
                                      {{"action", "tap"}, {"category", StoryShelf::KeyOf(child)}});
  openChild(child);
}

}  // namespace vym
