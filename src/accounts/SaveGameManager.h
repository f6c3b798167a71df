#pragma once

#include <map>

#include "accounts/SaveGame.h"
#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"

namespace vym {

// The backends that keep the player's progress. One of them is the default: it gets every save and is asked
// when nobody names another. The platform's saved game, once it is there, gets every save too.
class SaveGameManager {
 public:
  using Type = SaveGame::Type;
  using State = SaveGame::State;
  static SaveGameManager& Instance() { return *instance; }

  // Adds the backend of this type; does nothing when there is one. Listen before calling: some are ready at
  // once.
  void Init(const CloudSaveConfig& config);
  // Makes it the backend, whether there is one of this type already or not.
  void Use(const CloudSaveConfig& config);
  // Gives the backend another name to save under; throws when there is none of this type.
  void UpdateConfig(const CloudSaveConfig& config);
  bool HasPlatformAdded(Type type) const { return platforms.contains(type); }
  // Other devices of the player write there, too.
  bool IsInCloud() const { return defaultPlatform == Type::FIRESTORE; }

  void Load(SaveGame::OnLoadProgress onLoad, Type type = Type::NONE);
  void Save(SaveGame::Record record);
  // It is not written to: what it holds is another progress.
  void LeaveAlone(Type type);
  bool IsLeftAlone(Type type) const;
  void WriteAgain(Type type);
  // Its progress is gone, and so is the backend.
  void Delete(Type type, engine::ActionWith<bool> onDelete);
  // What this device last knew of the progress in the default backend.
  SaveGame::Record LastCopy();

  static inline engine::PerLaunch<engine::Event<Type, State>> OnSaveGameInitEvent;
  static inline engine::PerLaunch<engine::Event<>> OnSaveGameProgressEvent;

 private:
  SaveGame* Find(Type type) const;
  static inline engine::PerLaunch<SaveGameManager> instance;

  std::map<Type, std::unique_ptr<SaveGame>> platforms;
  Type defaultPlatform = Type::NONE;
};

}  // namespace vym
