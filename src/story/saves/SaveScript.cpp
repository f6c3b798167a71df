/*
 * Joins the key of the current story's file to the one shared SaveManager and passes the save
 * commands on to it. UpdateKey belongs at the start of a story's scene, so that key, start scene
 * and history fit together. With autoSave, each added save point leads back here and is written at
 * once.
 */
#include "story/saves/SaveScript.h"

#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"
#include "flow/FlowSignals.h"
#include "state/GameConstants.h"
#include "story/saves/SaveManager.h"

using namespace engine;
using flow::FlowSignals;

namespace vym {

void SaveScript::Describe(Description<SaveScript, Component>& it) {
  it.Fields(FIELD(saveDataKey), FIELD(loadOnStart), FIELD(autoSave), FIELD(restartDeletesSave))
      .Operations(OPERATION(Save), OPERATION(Load), OPERATION(Rewind), OPERATION(FastForward),
                  OPERATION(Restart));
}
REGISTER(SaveScript);

static SaveManager& Saves() { return SaveManager::Instance(); }

void SaveScript::Created() { Survivors::KeepFirst(this, instance); }

void SaveScript::Enabled() { FlowSignals::OnSavePointAdded->Add({this, &SaveScript::OnSavePointAdded}); }
void SaveScript::Disabled() { FlowSignals::OnSavePointAdded->Remove({this, &SaveScript::OnSavePointAdded}); }

void SaveScript::Started() {
  // A start scene that is already set stays, for example one from UpdateKey.
  if (Saves().StartScene.empty()) Saves().StartScene = Scenes::ActiveName();
  if (loadOnStart) Load();
}

void SaveScript::OnSavePointAdded(std::string, std::string) {
  // The signal comes after the point was added, so Save already finds it in the history.
  if (autoSave) Save();
}

void SaveScript::UpdateKey(const std::string& newKey) {
  Saves().StartScene = Scenes::ActiveName();
  if (newKey == saveDataKey) return;
  // Without this, the next Save would write the previous story's points into the new story's file.
  Saves().ClearHistory();
  saveDataKey = newKey;
}

void SaveScript::Save() {
  // An empty history is not written, so clearing it leaves the last file as it was.
  if (Saves().NumSavePoints() > 0) Saves().WriteSaveHistory(saveDataKey);
}
void SaveScript::Load() {
  // Without a file nothing is scheduled, and SaveManager's start block remains the beginning.
  if (Saves().SaveDataExists(saveDataKey)) Saves().Load(saveDataKey);
}
void SaveScript::Rewind() { Saves().Rewind(); }
void SaveScript::FastForward() { Saves().FastForward(); }

void SaveScript::Restart() {
  // Tested before anything is cleared, so a restart that cannot happen costs the player nothing.
  if (Saves().StartScene.empty()) {
    Log::Error("No start scene specified");
    return;
  }
  Saves().ClearHistory();
  // Otherwise the file and the chat's shown lines outlast the restart, and only the history in
  // memory is gone.
  if (restartDeletesSave) {
    Saves().Delete(saveDataKey);
    Saves().ClearChatSaveData(GameConstants::GetCurrentChatSaveDataID());
  }
  Scenes::Load(Saves().StartScene);
}

// Leaves the chat's shown lines alone, unlike a restart that deletes.
void SaveScript::DeleteSaves() {
  Saves().ClearHistory();
  Saves().Delete(saveDataKey);
}

}  // namespace vym
