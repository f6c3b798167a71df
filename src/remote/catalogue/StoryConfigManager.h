#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "engine/tree/Task.h"
#include "remote/catalogue/StoryConfig.h"

namespace vym {

// How a banner of the home screen is marked, by its place.
struct BannerStoryData {
  enum class BANNER_TYPE {
    NEW_STORY,
    TRENDING,
    USER_CHOICE,
    POPULAR,
    NEW_TEXT_STORY,
    TOP_HIT,
    MINI_STORY,
    MICRO_DRAMA
  };
  enum class BANNER_POS { LEFT, RIGHT };
  BANNER_TYPE bannerType{};
  BANNER_POS bannerPos{};
  engine::Color color;
  RECORD(bannerType, bannerPos, color)
};
struct BannerData {
  std::vector<BannerStoryData> storyData;
  RECORD(storyData)
  const BannerStoryData& GetBannerData(int position) const { return storyData.at(size_t(position)); }
};

// The story catalogue: what ships with the game, and newer records that were downloaded.
class StoryConfigManager {
 public:
  using Story = std::shared_ptr<const StoryConfig>;

  // Builds the catalogue; a component of the app runs it.
  static engine::Task Init();

  // None for an unknown story.
  Story GetStoryConfig(int id) const;
  // In the order in which they were added.
  std::vector<Story> GetAllStoryConfigs() const { return {storyConfigs.begin(), storyConfigs.end()}; }
  // Does nothing when the story is already there.
  void AddStoryConfig(PersistantStoryConfig record);
  // Episodes are stories even when no home category lists them.
  void EnsureLocalMicrodramaConfigs();
  // A newer record takes the place of the old one wherever that is held.
  void OnStoryConfigDownloadComplete(PersistantStoryConfig record);
  // Told the story whose record is a new one.
  static engine::PerLaunch<engine::Event<int>> onStoryConfigUpdate;

  void LoadStoryLocalization(const std::string& languageCode, bool _override) const;
  static const BannerData& GetBannerData();

  // The record that ships with the game.
  static std::optional<PersistantStoryConfig> ShippedRecord(int id);
  static std::vector<PersistantStoryConfig> ShippedRecords();

 private:
  static void LoadLocalization(const StoryConfig& story, const std::string& languageCode, bool _override);

  std::vector<std::shared_ptr<StoryConfig>> storyConfigs;
  std::unordered_map<int, size_t> places;
};

}  // namespace vym
