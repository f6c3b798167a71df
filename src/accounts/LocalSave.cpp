#include "accounts/LocalSave.h"

using namespace engine;

namespace vym {

void LocalSave::Save(Record record, OnSaveProgress) {
  if (file.empty() || std::exchange(savedRevision, record->Revision()) == record->Revision()) return;
  DataFiles::Write(file, [data = *record] { return data.ToText(); });
}

void LocalSave::Load(OnLoadProgress onLoad) { onLoad(LoadedSave::FromFile(file)); }

void LocalSave::Delete(ActionWith<bool> onDelete) {
  bool isThere = DataFiles::Read(file).answer != DataFiles::Answer::NotThere;
  if (isThere) DataFiles::Delete(file);
  onDelete(isThere);
}

void LocalSave::UpdateConfig(const CloudSaveConfig& config) {
  file = FileOf(config.ID);
  savedRevision = 0;
}

}  // namespace vym
