#include "remote/downloads/AssetBundleDownloadHelper.h"

#include "engine/app/Log.h"
#include "engine/files/Bundle.h"
#include "engine/files/BundleCache.h"
#include "engine/files/FreeSpace.h"
#include "engine/template/Template.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/downloads/StoryBundle.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/Place.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

// The content version that a story was last seen with.
static const OnDevice<std::string> currentABVersion{"currentABVersion_{}"};

bool AssetBundleDownloadHelper::IsHere(const Place& chapter) {
  return std::ranges::all_of(StoryBundle::For(chapter.story, chapter.Combined()), &StoryBundle::IsHere);
}

bool AssetBundleDownloadHelper::IsLoaded(const Place& chapter) {
  return std::ranges::all_of(
      StoryBundle::For(chapter.story, chapter.Combined()),
      [](const StoryBundle& bundle) { return Bundle::Find(bundle.Name()) != nullptr; });
}

bool AssetBundleDownloadHelper::IsTheRightOne(const Place& chapter) {
  if (StoryBundle::AllOf(chapter.story).empty()) return true;
  std::string text = fmt::format("Stories/Story{}/Chapter{}", chapter.story, chapter.Combined());
  std::string scene = "Scenes/" + GameConstants::GetStoryPlaySceneName(chapter.story);
  if (Template::Find(scene).IsReadable() && Template::Find(text).IsReadable()) return true;
  std::string common = StoryBundle{chapter.story}.Name();
  Log::Error("the bundle {} is damaged: it does not hold the story", common);
  if (auto loaded = Bundle::Find(common)) loaded->Unload();
  BundleCache::Clear(common);
  return false;
}

bool AssetBundleDownloadHelper::HasRoom() {
  return FreeSpace() >= int64_t(GameConstants::RequiredSpaceForStory) * 1'000'000;
}

void AssetBundleDownloadHelper::UpdateABDowndloadState() {
  for (const auto& story : GameData::storyConfigManager->GetAllStoryConfigs()) {
    auto known = currentABVersion.Of(story->GetStoryID());
    if (!story->HasValidAssetBundleVersion() || known == story->GetAssetBundleVersion()) continue;
    ResetStoryDownloadState(story->GetStoryID());
    known = story->GetAssetBundleVersion();
  }
}

void AssetBundleDownloadHelper::ResetStoryDownloadState(int story) {
  for (const StoryBundle& bundle : StoryBundle::AllOf(story)) BundleCache::Clear(bundle.Name());
}

void AssetBundleDownloadHelper::UnloadUnusedAssetBundles(int story) {
  std::string kept = StoryBundle{story}.Name();
  for (const auto& bundle : Bundle::Loaded()) {
    const std::string& name = bundle->Name();
    bool isOfStory = name.starts_with("story_") && name != "story_commonbundle";
    if (isOfStory && name != kept && !name.starts_with(kept + "_")) bundle->Unload();
  }
}

}  // namespace vym
