#pragma once

#include <deque>

#include "engine/tree/Component.h"
#include "minigames/levels/PerLevelData.h"

namespace vym {

// What somebody who waits for a level is told; what they don't care for is left out.
struct DownloadFlowCallbacks {
  engine::Action OnShow;                 // a try over the network begins
  engine::ActionWith<float> OnProgress;  // each frame of it, from 0 to 1
  // In the end one of these.
  engine::ActionWith<Level> OnSuccess;  // it came over the network
  engine::ActionWith<Level> OnFinal;    // it was here already
  engine::Action OnFail;
};

// Which version of a level this game plays.
struct PerLevelVersionData {
  int levelId = 0;
  std::string environment = "qc";  // a folder of the content server
  uint32_t bundleVersion = 0;
  RECORD(levelId, environment, bundleVersion)
};

// The levels of one game. Some ship; the others are downloaded when they are played, and stay on the device.
// They are numbered from 0 here and wherever one is stored, from 1 where people read them.
class AssetBundleManager : public engine::Component {
 public:
  static AssetBundleManager& HiddenObjects();
  static AssetBundleManager& OddManOut();
  static AssetBundleManager& SpotTheDifference();

  int TotalLevels() const { return int(versions.size()); }
  // After the last one comes the first.
  int After(int index) const { return TotalLevels() > 0 ? (index + 1) % TotalLevels() : 0; }
  // "std_level_4"
  std::string BundleName(int index) const;
  // The game's name, a key of the texts, and its picture.
  const char* Title() const { return game->title; }
  std::string Picture() const { return std::string("UI/Hub/") + game->picture; }

  // It ships, or was played already: it is there at once.
  bool IsHere(int index) { return Find(index) != nullptr; }
  void LoadLevelDataFromBundle(int index, const DownloadFlowCallbacks& callbacks);
  // In the background: first the player's level and the next two. It waits while there is no network.
  void InitializeAndDownloadLevels(int current);

 private:
  struct Game {
    const char *title, *picture;
    const char *folder, *bundle;  // of its levels, and how their names begin
    size_t items, places;         // what is to be found in each
  };
  static AssetBundleManager& Of(const Game& game);

  engine::Task LoadLevelDataRoutine(int index, DownloadFlowCallbacks callbacks);
  engine::Task ProcessDownloadQueue();
  void LookForNetwork();

  const PerLevelVersionData* VersionOf(int index) const;
  std::string AddressOf(const PerLevelVersionData& version) const;
  // None when it is not on the device, or damaged.
  Level Find(int index);
  bool Fits(const PerLevelData& level, int index) const;

  const Game* game = nullptr;
  std::vector<PerLevelVersionData> versions;
  std::map<int, Level> levels;  // that were read
  std::deque<int> queue;        // what the background has still to bring
  bool isInitialized = false, isDownloading = false, waitingForInternet = false;
};

}  // namespace vym
