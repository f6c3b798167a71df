/*
 * Brings levels from the web or the cache, checks that they can be played and keeps those that
 * can. There is one manager for each game, made when first asked for and living on through changes
 * of scene. A level can be asked for directly or come from a queue that is worked off in the
 * background, and both go through the same routine. When the network is gone, that routine puts
 * its level back in the queue and sets a flag that halts the queue until the network returns.
 */
#include "minigames/levels/AssetBundleManager.h"

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/files/BundleCache.h"
#include "engine/tree/Scenes.h"
#include "engine/web/BundleRequest.h"
#include "remote/values/DynamicConstants.h"
#include "services/Network.h"

using namespace engine;

namespace vym {

namespace {
constexpr int tries = 3;
constexpr double pause = 2;  // seconds after a try that failed

struct LevelsVersionData {
  std::vector<PerLevelVersionData> levelVersions;
  RECORD(levelVersions)
};
}  // namespace

AssetBundleManager& AssetBundleManager::HiddenObjects() {
  // Static, because its address is the key in Of and the manager keeps a pointer to it.
  static const Game game{"hidden_objects", "Hidden", "hidden_levels", "hidden_level_", 10, 0};
  return Of(game);
}

AssetBundleManager& AssetBundleManager::OddManOut() {
  static const Game game{"odd_one_out", "Odd", "omo_levels", "omo_level_", 0, 1};
  return Of(game);
}

AssetBundleManager& AssetBundleManager::SpotTheDifference() {
  static const Game game{"spot_the_difference", "Differences", "std_levels", "std_level_", 0, 10};
  return Of(game);
}

AssetBundleManager& AssetBundleManager::Of(const Game& game) {
  static PerLaunch<std::map<const Game*, Ref<AssetBundleManager>>> managers;
  // A reference into the map: setting it below fills the entry for the next call.
  Ref<AssetBundleManager>& manager = (*managers)[&game];
  if (manager) return *manager;
  Node* node = Node::Create(game.folder);
  Scenes::Survive(node);
  manager = node->Add<AssetBundleManager>();
  manager->game = &game;
  std::string list = fmt::format("ScriptableObjects/Levels/{}", game.folder);
  manager->versions = Resources::Shipped<LevelsVersionData>(list).levelVersions;
  return *manager;
}

std::string AssetBundleManager::BundleName(int index) const {
  // Indexes count from zero, bundles from one: index 0 with "std_level_" gives std_level_1.
  return fmt::format("{}{}", game->bundle, index + 1);
}

const PerLevelVersionData* AssetBundleManager::VersionOf(int index) const {
  // Searched by id, so the list needs no order and may have gaps. The pointer holds as long as
  // versions isn't changed.
  auto found = std::ranges::find(versions, index + 1, &PerLevelVersionData::levelId);
  return found == versions.end() ? nullptr : &*found;
}

std::string AssetBundleManager::AddressOf(const PerLevelVersionData& version) const {
  std::string name = BundleName(version.levelId - 1);
  // For level id 3 in version 2 the end reads std_level_3/v2/std_level_3, after the game's folder
  // and the environment.
  return fmt::format("{}/{}/{}/{}/{}/v{}/{}", DynamicConstants::baseURL(), DynamicConstants::platform,
                     game->folder, version.environment, name, version.bundleVersion, name);
}

void AssetBundleManager::LoadLevelDataFromBundle(int index, const DownloadFlowCallbacks& callbacks) {
  Start(LoadLevelDataRoutine(index, callbacks));
}

// The callbacks are taken by value, as the routine runs on over many frames after its caller has
// returned.
Task AssetBundleManager::LoadLevelDataRoutine(int index, DownloadFlowCallbacks callbacks) {
  const PerLevelVersionData* version = VersionOf(index);
  Level level = version ? Find(index) : nullptr;
  // Chosen before any download: a level already here ends in OnFinal, one that had to be fetched
  // in OnSuccess.
  const auto& arrived = level ? callbacks.OnFinal : callbacks.OnSuccess;
  // Without a version there is nothing to fetch, and it fails at once. Otherwise three failed
  // tries take at least 3 * 2 = 6 seconds, as the last one is followed by a pause too.
  for (int i = 0; version && !level && i < tries; ++i) {
    callbacks.OnShow();
    auto request = BundleRequest::Download(AddressOf(*version), version->bundleVersion);
    bool isHere = BundleCache::IsCached(BundleName(index), version->bundleVersion);
    // A bundle in the cache needs no network, so only a real download is given up when the network
    // goes.
    while (!request.IsDone() && (isHere || services::Network::Reachable())) {
      callbacks.OnProgress(request.Progress());
      co_await NextFrame();
    }
    if (!request.IsDone()) {
      request.Abort();
      waitingForInternet = true;
      if (!Contains(queue, index)) queue.push_back(index);
    }
    if (request.Get()) level = Find(index);
    if (!level) co_await RealSeconds(pause);
  }
  level ? arrived(level) : callbacks.OnFail();
}

Level AssetBundleManager::Find(int index) {
  // Only levels that passed Fits are kept, so a known one isn't checked again.
  if (Level known = levels[index]) return known;
  std::string name = BundleName(index), folder = fmt::format("Levels/{}/{}", game->folder, name);
  auto level = Resources::Data<PerLevelData>(folder + "/Level");
  if (!level) return nullptr;
  level->folder = folder;
  if (Fits(*level, index)) return levels[index] = std::make_shared<PerLevelData>(std::move(*level));
  // The next try brings it anew.
  Log::Error("{} is no level that can be played", name);
  if (auto bundle = Bundle::Find(name)) bundle->Unload();
  BundleCache::Clear(name);
  return nullptr;
}

// Somebody plays it to its end only if all that is to be found is there, on the picture.
bool AssetBundleManager::Fits(const PerLevelData& level, int index) const {
  auto isOnPicture = [&](Vec2 place) {
    // Places are measured from the middle: on a picture 1000 wide, x may run from -500 to 500,
    // edges included.
    return std::abs(place.x) <= level.size.x / 2 && std::abs(place.y) <= level.size.y / 2;
  };
  bool hasPictures =
      game->items > 0 ? bool(level.GetSprite("UNSOLVED")) : bool(level.GetSprite(level.spriteA));
  return hasPictures && level.levelId == index + 1 && level.items.size() == game->items &&
         level.diffPositions.size() == game->places &&
         std::ranges::all_of(level.items, isOnPicture, &PerLevelData::Item::position) &&
         std::ranges::all_of(level.diffPositions, isOnPicture);
}

// --- In the background

void AssetBundleManager::InitializeAndDownloadLevels(int current) {
  // Only the first call counts; a later one with another level changes nothing.
  if (std::exchange(isInitialized, true)) return;
  Every(0, 2, {this, &AssetBundleManager::LookForNetwork});
  // The current level and the two after it go first, then the rest in the list's order. With
  // levels 0 to 7 and current 4 that is 4, 5, 6, 0, 1, 2, 3, 7.
  for (int next : {current, current + 1, current + 2}) {
    if (VersionOf(current) && VersionOf(next)) queue.push_back(next);
  }
  for (const PerLevelVersionData& version : versions) {
    if (!Contains(queue, version.levelId - 1)) queue.push_back(version.levelId - 1);
  }
  if (!isDownloading && !waitingForInternet) Start(ProcessDownloadQueue());
}

Task AssetBundleManager::ProcessDownloadQueue() {
  // Set before the first wait, so that nothing starts a second run meanwhile.
  isDownloading = true;
  co_await NextFrame();
  while (!queue.empty() && !waitingForInternet) {
    int next = queue.front();
    // Taken out before it is loaded. If the network fails, the routine can then put it back; were
    // it still in the queue, it would not be added and would be lost here.
    queue.pop_front();
    co_await LoadLevelDataRoutine(next, {});
  }
  isDownloading = false;
}

void AssetBundleManager::LookForNetwork() {
  if (!waitingForInternet || !services::Network::Reachable()) return;
  waitingForInternet = false;
  // A run still in its pause after a failed try goes on by itself, now that the flag is cleared.
  if (!isDownloading) Start(ProcessDownloadQueue());
}

}  // namespace vym
