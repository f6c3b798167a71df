#pragma once

#include "accounts/SaveGame.h"

namespace vym {

// Keeps the progress of a player who is signed out in a file of this device.
class LocalSave : public SaveGame {
 public:
  explicit LocalSave(const std::string& id) : SaveGame(Type::LOCAL), id(id), file(FileOf(id)) {
    status = State::INITIALIZED;
  }
  void Save(Record record, OnSaveProgress onSave) override;
  void Load(OnLoadProgress onLoad) override;
  void Delete(engine::ActionWith<bool> onDelete) override;
  void UpdateConfig(const CloudSaveConfig& config) override;
  static bool Exists(const std::string& id);

 private:
  std::string id, file;
  uint64_t savedRevision = 0;
};

}  // namespace vym
