#pragma once

#include <optional>
#include <string>
#include <unordered_set>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "state/GameConfig.h"

namespace vym {

// Decides which configuration is in use: the one that shipped, or a newer one that came from the server and
// was kept in a file. With equal versions the kept one wins.
class GameConfigManager {
 public:
  static constexpr const char* GameConfigFileName = "GameConfig.data";

  void Init();
  const GameConfig& gameConfig() const { return active; }
  // A newer configuration from the server; it is kept for the next launch.
  void UpdateGameConfig(GameConfig candidate);

  // Of the active configuration, or of another; in the order in which they are listed, each once.
  std::vector<int> GetAvailableStories() const { return GetAvailableStories(active); }
  static std::vector<int> GetAvailableStories(const GameConfig& config);
  // Those and the stories announced.
  std::vector<int> GetAllStories() const { return GetAllStories(active); }
  static std::vector<int> GetAllStories(const GameConfig& config);
  // Whether a row of a genre has the story; of all others the game knows no texts.
  bool IsAvailable(int story) const { return GetAvailableStorySet().contains(story); }
  std::vector<int> OnlyAvailable(std::vector<int> stories) const;
  static const std::vector<int>& GetMicrodramaStoryIds();

  // None when no row has this category.
  static const StoryOrder* FindStoryOrder(const GameConfig& config, GameConfig::Categories category);
  // Only rows of these categories make stories available.
  static bool IsAvailableCategory(GameConfig::Categories category);
  // Takes out what no screen could show.
  static void NormalizeGameConfig(GameConfig& config);

 private:
  const std::unordered_set<int>& GetAvailableStorySet() const;
  static GameConfig LoadPlatformConfig();
  static inline engine::PerLaunch<std::optional<std::vector<int>>> microdramaStoryIds;
  GameConfig active;
  mutable std::unordered_set<int> available;  // empty: not asked for yet
};

}  // namespace vym
