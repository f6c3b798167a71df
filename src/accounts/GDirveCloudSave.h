#pragma once

#include "accounts/SaveGame.h"
#include "services/GameServices.h"

namespace vym {

// Keeps a second copy of the progress as a saved game of the device's game services. One that could not be
// read is left alone.
class GDirveCloudSave : public SaveGame {
 public:
  explicit GDirveCloudSave(const std::string& id) : SaveGame(Type::GPGS), id(id) {
    status = State::INITIALIZING;
  }
  void Init(OnInitProgress onInit) override;
  void Save(Record record, OnSaveProgress onSave) override;
  void Load(OnLoadProgress onLoad) override;
  void Delete(engine::ActionWith<bool> onDelete) override;

 private:
  void OnOpened(OnInitProgress onInit, services::Outcome outcome, std::optional<std::string> text);
  void OnRead(OnLoadProgress onLoad, services::Outcome outcome, std::optional<std::string> text);

  std::string id;
};

}  // namespace vym
