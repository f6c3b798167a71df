#include "state/GameConfigManager.h"

#include <set>

#include "engine/app/Contains.h"
#include "engine/app/Enums.h"
#include "engine/app/Log.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Resources.h"
#include "engine/text/Letters.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/downloads/AssetBundleDownloadHelper.h"

using namespace engine;

namespace vym {

using Categories = GameConfig::Categories;

static bool IsConfig(const std::string& text) { return ParseRecord<GameConfig>(text).has_value(); }

void GameConfigManager::Init() {
  active = LoadPlatformConfig();
  auto kept = ParseRecord<GameConfig>(DataFiles::Read(GameConfigFileName, IsConfig).text);
  if (kept && kept->version >= active.version) {
    active = std::move(*kept);
  } else if (kept) {
    DataFiles::Delete(GameConfigFileName);
  }
  NormalizeGameConfig(active);
  available.clear();
}

GameConfig GameConfigManager::LoadPlatformConfig() {
  if (auto shipped = Resources::Data<GameConfigSO>("ScriptableObjects/android/GameConfig")) {
    return std::move(shipped->gameConfig);
  }
  Log::Error("Platform GameConfigSO is missing or invalid.");
  return {};
}

void GameConfigManager::UpdateGameConfig(GameConfig candidate) {
  NormalizeGameConfig(candidate);
  active = std::move(candidate);
  available.clear();
  DataFiles::Write(GameConfigFileName, WriteRecord(active));
  AssetBundleDownloadHelper::UpdateABDowndloadState();
}

static void Add(std::vector<int>& stories, const std::vector<int>& more) {
  std::unordered_set<int> known(stories.begin(), stories.end());
  for (int story : more) {
    if (known.insert(story).second) stories.push_back(story);
  }
}

std::vector<int> GameConfigManager::GetAvailableStories(const GameConfig& config) {
  std::vector<int> stories;
  for (const StoryOrder& row : config.storyOrder) {
    if (IsAvailableCategory(row.category)) Add(stories, row.stories);
  }
  Add(stories, GetMicrodramaStoryIds());
  return stories;
}

const std::unordered_set<int>& GameConfigManager::GetAvailableStorySet() const {
  if (available.empty()) {
    std::vector<int> stories = GetAvailableStories();
    available.insert(stories.begin(), stories.end());
  }
  return available;
}

std::vector<int> GameConfigManager::OnlyAvailable(std::vector<int> stories) const {
  std::erase_if(stories, [&](int story) { return !IsAvailable(story); });
  return stories;
}

std::vector<int> GameConfigManager::GetAllStories(const GameConfig& config) {
  std::vector<int> stories = GetAvailableStories(config);
  Add(stories, config.comingsoonList);
  return stories;
}

const std::vector<int>& GameConfigManager::GetMicrodramaStoryIds() {
  if (!*microdramaStoryIds) {
    microdramaStoryIds->emplace();
    for (const PersistantStoryConfig& story : StoryConfigManager::ShippedRecords()) {
      bool microdrama = story.storyType == PersistantStoryConfig::STORY_TYPE::MICRODRAMA;
      if (microdrama && story.ID > 0) (*microdramaStoryIds)->push_back(story.ID);
    }
  }
  return **microdramaStoryIds;
}

const StoryOrder* GameConfigManager::FindStoryOrder(const GameConfig& config, Categories category) {
  auto found = std::ranges::find(config.storyOrder, category, &StoryOrder::category);
  return found == config.storyOrder.end() ? nullptr : &*found;
}

bool GameConfigManager::IsAvailableCategory(Categories category) {
  using enum Categories;
  static constexpr std::array genres{ROMANCE,   DRAMA,      ROYAL,      SUSPENSE,     BILLIONAIRE,   VAMPIRE,
                                     HALLOWEEN, CHAT_STORY, MINI_STORY, SUPERNATURAL, TALEVORA_RETRO};
  return Contains(genres, category);
}

void GameConfigManager::NormalizeGameConfig(GameConfig& config) {
  for (auto* list : {&config.categoryOrder, &config.categoryListOrder, &config.moodRetroOrder}) {
    std::erase_if(*list, [](Categories category) { return Enums<Categories>::Name(category).empty(); });
  }
  for (MoodOrder& mood : config.moodOrder) {
    mood.moodId = Letters::Lower(Trim(mood.moodId));
    mood.icon = Trim(mood.icon);
  }
  std::set<std::string> seen;
  std::erase_if(config.moodOrder, [&](const MoodOrder& mood) {
    return mood.moodId.empty() || mood.icon.empty() || !seen.insert(mood.moodId).second;
  });
}

}  // namespace vym
