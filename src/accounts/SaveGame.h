#pragma once

#include "accounts/CloudSaveConfig.h"
#include "engine/tree/Action.h"
#include "state/GameSaveData.h"

namespace vym {

// How far a backend is.
struct RemoteProcess {
  enum class State { NONE, INITIALIZING, INITIALIZED, IN_PROGRESS, CONFLICT, COMPLETED, FAILED, MAX };
  State status = State::NONE;
};

// A place that keeps the player's progress.
class SaveGame : public RemoteProcess, public engine::Object {
 public:
  using Type = CloudSaveConfig::Type;
  using Record = std::shared_ptr<GameSaveData>;
  using OnInitProgress = engine::ActionWith<Type, State>;
  using OnSaveProgress = engine::ActionWith<Type>;
  using OnLoadProgress = engine::ActionWith<LoadedSave>;

  explicit SaveGame(Type server) : server(server) {}
  Type Server() const { return server; }

  virtual void Init(OnInitProgress onInit) { onInit(server, status); }
  virtual void Save(Record record, OnSaveProgress onSave) = 0;
  virtual void Load(OnLoadProgress onLoad) = 0;
  virtual void Delete(engine::ActionWith<bool> onDelete) = 0;
  virtual void UpdateConfig(const CloudSaveConfig& config) {}
  // What this device last knew of a player whose progress is kept elsewhere.
  virtual Record LastCopy() { return nullptr; }

  // The file name of a player's progress. The id comes from outside: it leads nowhere else and to no other
  // file of the game. Empty when nothing can be kept under it.
  static std::string FileOf(const std::string& id);

 private:
  Type server;
};

}  // namespace vym
