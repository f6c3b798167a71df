/*
 * Writes the progress to the account's file and reads it back, with the last copy known to
 * FireStoreCloudSave as a substitute for a missing file. id and file belong together and change
 * together in UpdateConfig.
 */
#include "accounts/LocalSave.h"

#include "accounts/FireStoreCloudSave.h"

using namespace engine;

namespace vym {

void LocalSave::Save(Record record, OnSaveProgress) {
  // A revision that was handed over already isn't written again. UpdateConfig resets
  // savedRevision, so that the new file gets its own copy.
  if (file.empty() || std::exchange(savedRevision, record->Revision()) == record->Revision()) return;
  DataFiles::Write(file, [data = *record] { return data.ToText(); });
}

// An account that was lost without signing out has no file yet, only what this device knew of it.
void LocalSave::Load(OnLoadProgress onLoad) {
  LoadedSave loaded = LoadedSave::FromFile(file);
  Record known = loaded.answer == DataFiles::Answer::NotThere ? FireStoreCloudSave::LastKnown(id) : nullptr;
  onLoad(known ? LoadedSave{DataFiles::Answer::Found, known} : loaded);
}

bool LocalSave::Exists(const std::string& id) {
  // A file that is there but can't be read still counts as existing.
  return !FileOf(id).empty() && DataFiles::Read(FileOf(id)).answer != DataFiles::Answer::NotThere;
}

void LocalSave::Delete(ActionWith<bool> onDelete) {
  bool isThere = DataFiles::Read(file).answer != DataFiles::Answer::NotThere;
  if (isThere) DataFiles::Delete(file);
  onDelete(isThere);
}

void LocalSave::UpdateConfig(const CloudSaveConfig& config) {
  id = config.ID;
  file = FileOf(id);
  savedRevision = 0;
}

}  // namespace vym
