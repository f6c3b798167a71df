#pragma once

#include <memory>
#include <vector>

#include "remote/StoryConfig.h"

namespace vym {

// The story catalogue.
class StoryConfigManager {
 public:
  // None for an unknown story.
  std::shared_ptr<const StoryConfig> GetStoryConfig(int id) const;
  // In the order in which they were added.
  std::vector<std::shared_ptr<const StoryConfig>> GetAllStoryConfigs() const {
    return {storyConfigs.begin(), storyConfigs.end()};
  }
  // Does nothing when the story is already there.
  void AddStoryConfig(int id, PersistantStoryConfig record);

  // The record that ships with the game.
  static std::optional<PersistantStoryConfig> ShippedRecord(int id);
  static std::vector<PersistantStoryConfig> ShippedRecords();

 private:
  std::vector<std::shared_ptr<StoryConfig>> storyConfigs;
};

}  // namespace vym
