#include "engine/files/FreeSpace.h"
#include "engine/template/Describe.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/downloads/DownloadManager.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

using G = GameConstants;

// Stands in every story: while a chapter is read, what will be wanted next comes in the background.
class AdditionalABLoader : public Component {
 public:
  static void Describe(Description<AdditionalABLoader, Component>&) {}

 protected:
  void Started() override {
    Start(BringOffer());
    Start(BringMore());
  }

 private:
  Task BringOffer();
  Task BringMore();
  static std::optional<StoryBundle> Next();
  static bool CanDownload();
};
REGISTER(AdditionalABLoader);

// Some stories are sold with a popup of their own, which is there when it is time for it.
Task AdditionalABLoader::BringOffer() {
  auto story = G::GetStoryConfig();
  auto offer = G::GetDynamicUnlockAllStoryData(G::currentStoryNumber);
  if (!story || !story->IsDownloadable() || !offer || offer->IsDownloaded()) co_return;
  while (!G::NetAvailable()) co_await Seconds(2);
  BundleRequest request = BundleRequest::Download(offer->GetDownloadURL(), offer->version);
  co_await request;
  if (auto bundle = request.Get()) bundle->Unload();
}

// One bundle for each chapter that is read; with automatic downloads one after the other. What fails is tried
// again.
Task AdditionalABLoader::BringMore() {
  constexpr int mostTries = 20;
  for (int tries = 0; tries < mostTries; ++tries) {
    co_await Seconds(10);  // the chapter's own start comes first
    while (!CanDownload()) co_await Seconds(2);
    auto next = Next();
    if (!next) co_return;
    G::download_story_source = "ingame";
    DownloadManager::Instance().StartDownloadingAB(*next, DownloadManager::DownloadMode::Background);
    co_await Until([] { return !DownloadManager::Instance().IsUnderWay(); });
    if (next->IsHere() && !DynamicConstants::GetAutoDownloadState()) co_return;
  }
}

bool AdditionalABLoader::CanDownload() {
  return G::NetAvailable() && FreeSpace() / 1'000'000 > G::RequiredSpaceForStory;
}

static std::optional<StoryBundle> FirstMissing(const std::vector<StoryBundle>& bundles) {
  auto missing = std::ranges::find_if(bundles, [](const StoryBundle& bundle) { return !bundle.IsHere(); });
  return missing == bundles.end() ? std::nullopt : std::optional(*missing);
}

// Whoever has the fourth chapter of a story gets its later ones when they come there.
std::optional<StoryBundle> AdditionalABLoader::Next() {
  if (auto missing = FirstMissing(StoryBundle::For(G::currentStoryNumber, 4))) return missing;
  if (!DynamicConstants::GetAutoDownloadState()) return std::nullopt;
  for (int story : DynamicConstants::autoDownloadStoryList()) {
    bool isKnown = GameData::storyConfigManager->GetStoryConfig(story) != nullptr;
    auto missing = isKnown ? FirstMissing(StoryBundle::For(story, 0)) : std::nullopt;
    if (missing) return missing;
  }
  return std::nullopt;
}

}  // namespace vym
