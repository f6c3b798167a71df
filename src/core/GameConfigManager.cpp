#include "core/GameConfigManager.h"

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/App.h"
#include "engine/Enums.h"
#include "engine/Log.h"
#include "engine/Resources.h"
#include "remote/StoryConfigManager.h"

using namespace engine;

namespace vym {

using Categories = GameConfig::Categories;

void GameConfigManager::Init() {
  gameConfigPath = (std::filesystem::path(App::DataFolder()) / GameConfigFileName).string();
  active = LoadPlatformConfig();
  if (auto cached = TryReadCachedConfig()) {
    if (cached->version < active.version) {
      DropCache();
    } else {
      active = std::move(*cached);
    }
  }
  NormalizeGameConfig(active);
}

GameConfig GameConfigManager::LoadPlatformConfig() {
  if (auto shipped = Resources::Data<GameConfigSO>("ScriptableObjects/android/GameConfig")) {
    return std::move(shipped->gameConfig);
  }
  Log::Error("Platform GameConfigSO is missing or invalid.");
  return {};
}

std::optional<GameConfig> GameConfigManager::TryReadCachedConfig() const {
  if (!std::filesystem::exists(gameConfigPath)) return std::nullopt;
  std::ifstream file(gameConfigPath);
  std::string text(std::istreambuf_iterator<char>(file), {});
  auto cached = ParseRecord<GameConfig>(text);
  if (!cached) {
    bool blank = text.find_first_not_of(" \t\r\n") == text.npos;
    Log::Error("Discarding invalid GameConfig cache: GameConfig cache {}.",
               blank ? "is empty" : "could not be parsed");
    DropCache();
  }
  return cached;
}

void GameConfigManager::DropCache() const {
  std::error_code error;
  if (!std::filesystem::remove(gameConfigPath, error)) Log::Error("{}", error.message());
}

void GameConfigManager::UpdateGameConfig(GameConfig candidate) {
  NormalizeGameConfig(candidate);
  active = std::move(candidate);
  std::ofstream file(gameConfigPath);
  file << WriteRecord(active);
  if (!file.flush()) Log::Error("Failed to persist GameConfig: {}", gameConfigPath);
}

static void Add(std::vector<int>& stories, const std::vector<int>& more) {
  for (int story : more) {
    if (std::ranges::find(stories, story) == stories.end()) stories.push_back(story);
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
  return std::ranges::find(genres, category) != genres.end();
}

void GameConfigManager::NormalizeGameConfig(GameConfig& config) {
  for (auto* list : {&config.categoryOrder, &config.categoryListOrder, &config.moodRetroOrder}) {
    std::erase_if(*list, [](Categories category) { return Enums<Categories>::Name(category).empty(); });
  }
  for (MoodOrder& mood : config.moodOrder) {
    mood.moodId = LowerCase(Trim(mood.moodId));
    mood.icon = Trim(mood.icon);
  }
  std::set<std::string> seen;
  std::erase_if(config.moodOrder, [&](const MoodOrder& mood) {
    return mood.moodId.empty() || mood.icon.empty() || !seen.insert(mood.moodId).second;
  });
}

}  // namespace vym
