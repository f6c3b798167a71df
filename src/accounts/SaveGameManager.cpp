/*
 * Creates backends by type, keeps at most one of each, and passes loads, saves and deletions on to
 * them. Type NONE stands for the default backend, which a config with isDefault chooses. Whether a
 * backend is to be left alone is kept in its own status, so that mark goes when the backend is
 * deleted.
 */
#include "accounts/SaveGameManager.h"

#include "accounts/FireStoreCloudSave.h"
#include "accounts/GDirveCloudSave.h"
#include "accounts/LocalSave.h"
#include "engine/app/Enums.h"

using namespace engine;

namespace vym {

static std::unique_ptr<SaveGame> NewBackend(const CloudSaveConfig& config) {
  using Type = SaveGame::Type;
  switch (config.type) {
    case Type::LOCAL: return std::make_unique<LocalSave>(config.ID);
    case Type::FIRESTORE: return std::make_unique<FireStoreCloudSave>(config);
    case Type::GPGS: return std::make_unique<GDirveCloudSave>(config.ID);
    default: return nullptr;
  }
}

void SaveGameManager::Init(const CloudSaveConfig& config) {
  if (HasPlatformAdded(config.type)) return;
  std::unique_ptr<SaveGame> made = NewBackend(config);
  if (!made) return;
  // Stored, and made the default where asked, before its Init runs: a backend may report at once,
  // and whoever listens then already finds it.
  SaveGame& backend = *(platforms[config.type] = std::move(made));
  if (config.isDefault) defaultPlatform = config.type;
  backend.Init(SaveGame::OnInitProgress::Free(
      [](Type type, State state) { OnSaveGameInitEvent->Raise(type, state); }));
}

void SaveGameManager::Use(const CloudSaveConfig& config) {
  HasPlatformAdded(config.type) ? UpdateConfig(config) : Init(config);
}

void SaveGameManager::UpdateConfig(const CloudSaveConfig& config) {
  if (!HasPlatformAdded(config.type)) {
    throw std::runtime_error(
        fmt::format("Platform {} not initiated. Please initiate.", Enums<Type>::Name(config.type)));
  }
  if (config.isDefault) defaultPlatform = config.type;
  platforms[config.type]->UpdateConfig(config);
}

SaveGame* SaveGameManager::Find(Type type) const {
  // NONE is never a key, since NewBackend makes nothing for it. With no default chosen yet, the
  // search therefore ends in null.
  auto found = platforms.find(type == Type::NONE ? defaultPlatform : type);
  return found == platforms.end() ? nullptr : found->second.get();
}

void SaveGameManager::Load(SaveGame::OnLoadProgress onLoad, Type type) {
  if (SaveGame* backend = Find(type)) backend->Load(onLoad);
}

void SaveGameManager::Save(SaveGame::Record record) {
  // Both backends get the same callback, so one save can raise the event twice.
  auto saved = SaveGame::OnSaveProgress::Free([] { OnSaveGameProgressEvent->Raise(); });
  if (SaveGame* backend = Find(Type::NONE)) backend->Save(record, saved);
  if (SaveGame* platform = Find(Type::GPGS)) platform->Save(record, saved);
}

void SaveGameManager::LeaveAlone(Type type) {
  if (SaveGame* backend = Find(type)) backend->status = State::CONFLICT;
}

bool SaveGameManager::IsLeftAlone(Type type) const {
  SaveGame* backend = Find(type);
  return backend && backend->status == State::CONFLICT;
}

void SaveGameManager::WriteAgain(Type type) {
  // The status becomes INITIALIZED whatever it was before, not only after a conflict.
  if (SaveGame* backend = Find(type)) backend->status = State::INITIALIZED;
}

void SaveGameManager::Delete(Type type, ActionWith<bool> onDelete) {
  SaveGame* backend = Find(type);
  if (!backend) return onDelete(false);
  backend->Delete(onDelete);
  // The key comes from the backend, as type may be NONE, which would erase nothing.
  platforms.erase(backend->Server());
}

SaveGame::Record SaveGameManager::LastCopy() {
  SaveGame* backend = Find(Type::NONE);
  return backend ? backend->LastCopy() : nullptr;
}

}  // namespace vym
