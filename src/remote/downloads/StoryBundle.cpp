#include "remote/downloads/StoryBundle.h"

#include "engine/files/BundleCache.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

std::string StoryBundle::Name() const {
  std::string all = fmt::format("story_{}bundle", story);
  return level == 0 ? all : fmt::format("{}_{}", all, level);
}

std::string StoryBundle::Address() const {
  return fmt::format("{}/{}", DynamicConstants::GetAssetBundleURL(story), Name());
}

bool StoryBundle::IsHere() const { return BundleCache::IsCached(Name(), version); }

std::vector<StoryBundle> StoryBundle::AllOf(int story) {
  auto config = GameConstants::ResolveStoryConfig(story);
  if (!config || !config->IsDownloadable()) return {};
  std::vector<StoryBundle> all{{story, 0}};
  for (int level : config->GetAssetBundleLevel()) all.push_back({story, level});
  return all;
}

std::vector<StoryBundle> StoryBundle::For(int story, int chapter) {
  std::vector<StoryBundle> needed = AllOf(story);
  std::erase_if(needed, [chapter](const StoryBundle& bundle) { return bundle.level > chapter; });
  return needed;
}

}  // namespace vym
