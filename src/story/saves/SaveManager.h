#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"
#include "engine/tree/Scenes.h"
#include "flow/SaveHistory.h"

namespace vym {

// The lines and choices of a chat chapter that were already shown, the oldest first.
struct ChatStorySaveData {
  std::string ID;
  std::vector<std::string> saveKeys;
  RECORD(ID, saveKeys)
};

// Keeps the way that the player takes through a story: a history of save points in a file for each story, and
// for chats what was read. There is one for the whole run. What a story scene begins with is decided while it
// opens, and done in its first frame.
class SaveManager : public engine::Component {
 public:
  static SaveManager& Instance();
  // From now on the saves are this player's.
  static void SetPlayer(const std::string& id);
  // The player's other progress knows nothing of them.
  void DeleteAll();
  // That player goes on from where this one stands in every story.
  static void TakeAlong(const std::string& id);

  // How many save points there are now.
  static inline engine::PerLaunch<engine::Event<int>> OnSavePointAdded;
  std::string StartScene;  // where a restart begins: that of the story

  bool ReadSaveHistory(const std::string& saveDataKey);
  bool WriteSaveHistory(const std::string& saveDataKey) const;
  void Load(const std::string& saveDataKey);
  void Delete(const std::string& saveDataKey) const;
  bool SaveDataExists(const std::string& saveDataKey) const;

  void AddSavePoint(const std::string& savePointKey, const std::string& savePointDescription);
  void Rewind();
  void FastForward();
  void ClearHistory();
  int NumSavePoints() const { return saveHistory.NumSavePoints(); }
  int NumRewoundSavePoints() const { return saveHistory.NumRewoundSavePoints(); }
  std::string GetDebugInfo() const { return saveHistory.GetDebugInfo(); }

  const ChatStorySaveData& GetChatSaveData(const std::string& ID);
  void AddKeyToChatSaveData(const std::string& ID, const std::string& key);
  void ClearChatSaveData(const std::string& ID) { CutChatSaveData(ID, 0); }
  // Keeps only the oldest.
  void CutChatSaveData(const std::string& ID, size_t count);
  // The line up to which a chat is skipped when it is opened again; empty to begin at the first.
  std::string GetChatDialogueRestorePoint(const std::string& ID);

  // In the data folder; none for a key that is no name.
  static std::optional<std::string> GetFullFilePath(const std::string& saveDataKey);
  static std::optional<std::string> GetFullChatFilePath(const std::string& ID);

 protected:
  void Enabled() override;
  void Started() override;
  void EachFrame() override;
  void Disabled() override;

 private:
  void OnSceneLoaded(std::string scene, engine::Scenes::Mode mode);
  void OnSavePointLoaded(std::string savePointKey);
  void LoadSavedGame(std::string saveDataKey);
  void ExecuteBlocks(std::string savePointKey);
  void ExecuteStartBlock();
  void SaveChatSaveData() const;

  flow::SaveHistory saveHistory;
  engine::Action loadAction;  // what the next story scene begins with
  ChatStorySaveData chatSaveData;
};

}  // namespace vym
