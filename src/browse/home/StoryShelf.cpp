#include "browse/home/StoryShelf.h"

#include <unordered_set>

#include "browse/home/StoryProgressOrder.h"
#include "browse/opening/LoadStoryScene.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/app/Contains.h"
#include "engine/app/Enums.h"
#include "engine/app/PerLaunch.h"
#include "engine/text/Letters.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/Place.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using Categories = GameConfig::Categories;

// --- What can be read

// Asked for every card. A story that is not here yet may come while the game runs.
bool StoryShelf::IsReadable(int story) {
  static PerLaunch<std::unordered_set<int>> known;
  if (known->contains(story)) return true;
  if (!LoadStoryScene::IsHere(story)) return false;
  known->insert(story);
  return true;
}

bool StoryShelf::IsOffered(int story) {
  return IsReadable(story) && GameData::gameConfigManager->IsAvailable(story);
}

std::vector<int> StoryShelf::Offered(std::vector<int> stories) {
  std::erase_if(stories, [](int story) { return !IsOffered(story); });
  return stories;
}

bool StoryShelf::GoesOn(int story) {
  return IsReadable(story) && DynamicConstants::IsChapterUnlocked(story, Place::In(story).Combined());
}

std::vector<int> StoryShelf::ForReaders(const std::vector<int>& stories) {
  std::vector<int> ordered = StoryProgressOrder::MovePlayedOrPlayingStoriesToBottom(stories);
  std::ranges::stable_partition(ordered, &StoryShelf::IsReadable);
  return ordered;
}

// --- The lists

StoryOrder StoryShelf::Of(Categories category) {
  using enum Categories;
  if (category == WEEKLY) DynamicConstants::UpdateStoryUnlockData();
  StoryOrder list = DynamicConstants::GetGenreData(category);
  switch (category) {
    case CONTINUE_PLAYING: break;
    case EDITOR_CHOICE: list.stories = GetRecommandedList(12); break;
    case FAVOURITE_STORIES: list.stories = G::GetFavoriteStories(); break;
    case COMPLETED_STORIES: list.stories = G::GetCompletedStoryList(); break;
    case TOP_CHARTS:
    case LATEST_STORIES:
    case WEEKLY: list.stories = Offered(std::move(list.stories)); break;
    default: list.stories = ForReaders(list.stories);
  }
  return list;
}

size_t StoryShelf::RowLength(const StoryOrder& all) {
  auto limit = DynamicConstants::StorySelectThumbSpawnCount();
  int continued = DynamicConstants::ContinuePlayingMaxThumbs();
  size_t length = all.stories.size();
  if (limit[0] != 0) length = std::min(length, size_t(std::max(0, limit[1])));
  if (all.category == Categories::CONTINUE_PLAYING && continued > 0) {
    length = std::min(length, size_t(continued));
  }
  return length;
}

StoryOrder StoryShelf::RowOf(const StoryOrder& all) {
  StoryOrder row{all.category, {all.stories.begin(), all.stories.begin() + int(RowLength(all))}};
  if (all.category != Categories::CONTINUE_PLAYING) {
    row.stories = GameData::gameConfigManager->OnlyAvailable(std::move(row.stories));
  }
  return row;
}

std::vector<int> StoryShelf::GetRecommandedList(int recommandedCount) {
  std::vector<int> chosen;
  for (int story : DynamicConstants::GetGenreData(Categories::EDITOR_CHOICE).stories) {
    if (int(chosen.size()) >= recommandedCount) break;
    if (IsOffered(story) && !IsStoryPlayed(story) && !IsStoryCompleted(story)) chosen.push_back(story);
  }
  return chosen;
}

bool StoryShelf::IsStoryPlayed(int StoryID) { return StoryPlayHandler::IsContinuePlayingStory(StoryID); }

bool StoryShelf::IsStoryCompleted(int StoryID) {
  auto config = G::ResolveStoryConfig(StoryID);
  int chapters = config ? config->GetTotalChapters() : 0;
  return chapters > 0 && chapters == G::GetLevelProgress(StoryID, LevelProgress::TYPE::COMPLETED);
}

// --- Titles

int StoryShelf::GetTitleMaxlength(int offset) {
  static const std::unordered_map<std::string, int> maxStringLength = {
      {"Japanese", 7}, {"ChineseSimplified", 7},
      {"Russian", 10}, {"Ukrainian", 10},
      {"Polish", 12},  {"Malay", 12},
      {"Kazak", 12},   {"Korean", 8},
      {"Arabic", 20},  {"Thai", 13},
      {"English", 18}};
  auto known = maxStringLength.find(*G::currentLanguage);
  if (known == maxStringLength.end()) return 15 - offset;
  return known->second >= 10 ? known->second - offset : known->second;
}

std::string StoryShelf::TitleOnCard(int story, int lines, int offset) {
  std::string title = TextLocalization::Get(fmt::format("story{}name", story), false, false);
  size_t most = size_t(lines * GetTitleMaxlength(offset));
  return Letters::Count(title) <= most ? title : Letters::Start(title, most) + "...";
}

std::string StoryShelf::NameOf(Categories category) { return std::string(Enums<Categories>::Name(category)); }
std::string StoryShelf::KeyOf(Categories category) { return Letters::Lower(NameOf(category)); }

}  // namespace vym
