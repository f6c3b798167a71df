/*
 * Keeps the stories in the order of adding and finds them by a scan over their IDs. The two
 * functions for shipped records only read data assets; adding the results to the catalogue is up
 * to the caller.
 */
#include "remote/StoryConfigManager.h"

#include "engine/Log.h"
#include "engine/Resources.h"

using namespace engine;

namespace vym {

static constexpr std::string_view Folder = "ScriptableObjects/StoryConfig/PersistantStoryConfig";

std::shared_ptr<const StoryConfig> StoryConfigManager::GetStoryConfig(int id) const {
  for (const auto& story : storyConfigs) {
    if (story->GetStoryID() == id) return story;
  }
  Log::Info("StoryConfigManager GetStoryConfig is null For Story:{}", id);
  return nullptr;
}

void StoryConfigManager::AddStoryConfig(int id, PersistantStoryConfig record) {
  // The id argument decides whether the story is known, while later lookups use the ID inside the
  // record, so the two must agree.
  bool known = std::ranges::find(storyConfigs, id, &StoryConfig::GetStoryID) != storyConfigs.end();
  if (!known) storyConfigs.push_back(std::make_shared<StoryConfig>(std::move(record)));
}

std::optional<PersistantStoryConfig> StoryConfigManager::ShippedRecord(int id) {
  auto asset =
      Resources::Data<PersistantStoryConfigSO>(fmt::format("{}/PersistantStoryConfig_{}", Folder, id));
  return asset ? std::optional(std::move(asset->persistantStoryConfig)) : std::nullopt;
}

std::vector<PersistantStoryConfig> StoryConfigManager::ShippedRecords() {
  std::vector<PersistantStoryConfig> records;
  for (const std::string& path : Resources::List(Folder, ".json")) {
    // An asset that yields no data is passed over, so there can be fewer records than files.
    if (auto asset = Resources::Data<PersistantStoryConfigSO>(path)) {
      records.push_back(std::move(asset->persistantStoryConfig));
    }
  }
  return records;
}

}  // namespace vym
