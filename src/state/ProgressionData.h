#pragma once

#include "accounts/CloudSaveConfig.h"
#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "state/VymPrefs.h"

namespace vym {

// The player's progress. It follows the account: a save backend keeps it, in a file of this device or in the
// cloud.
//
// A backend that cannot be read never costs progress. Play goes on with what this device last knew of the
// player, and the backend is asked again at every save; only once it has answered does it get anything, and
// what was played meanwhile is added to what it holds.
class ProgressionData : public VymPrefs, public engine::Object {
 public:
  ProgressionData() : VymPrefs("gameSaveData") {}

  void Init(CloudSaveConfig config);
  bool IsLoaded() const { return isLoaded; }
  // It is the player's own: the backend has answered.
  bool IsSettled() const { return isSettled; }
  // The backend takes too long.
  void StopWaiting();
  // Another save of the player takes over.
  void UpdateData(std::shared_ptr<GameSaveData> data);
  // Hands what there is to the backend.
  void Save();

  // The first contents are there.
  static inline engine::PerLaunch<engine::Event<>> OnProgressionDataLoaded;
  // Another save has taken over: whoever shows progress shows it anew.
  static inline engine::PerLaunch<engine::Event<>> OnProgressionDataUpdated;

 private:
  void OnInit();
  void Ask();
  void OnDataLoaded(LoadedSave loaded);
  void Begin();
  void BeginAnew();
  void LoadFromPlayerPrefs();
  void OnCompleteOptimization();

  std::optional<double> askedAt;  // while an answer of the backend is still to come
  bool isLoaded = false;          // play can begin
  bool isSettled = false;         // the backend has said what it holds
  bool isKnownPlayer = false;     // these are contents of this player, not a start from nothing
};

}  // namespace vym
