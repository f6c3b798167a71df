/*
 * Holds the history of the story being read and the shown lines of one chat in memory, and writes
 * both to JSON files that are chosen by player and key. What a story scene begins with waits in
 * loadAction: a scene load, Load or the signal for a loaded save point sets it, and the first
 * frame in a story play scene takes it out and runs it. The start block is the fallback whenever
 * no saved place can be taken up. Rewind and FastForward move within the history and then have its
 * latest point loaded, except in chats, which open their scene again.
 */
#include "story/saves/SaveManager.h"

#include "engine/app/Contains.h"
#include "engine/files/DataFiles.h"
#include "engine/tree/Survivors.h"
#include "flow/FlowSignals.h"
#include "flow/Flowchart.h"
#include "flow/NarrativeLog.h"
#include "state/GameConstants.h"
#include "story/chats/ChatReturn.h"
#include "story/saves/SavePoint.h"
#include "story/saves/SaveScript.h"

using namespace engine;
using flow::Block;
using flow::FlowSignals;
using flow::SaveHistory;

namespace vym {

SaveManager& SaveManager::Instance() { return Survivors::Shared<SaveManager>("SaveManager"); }

void SaveManager::Enabled() {
  Scenes::OnLoaded->Add({this, &SaveManager::OnSceneLoaded});
  FlowSignals::OnSavePointLoaded->Add({this, &SaveManager::OnSavePointLoaded});
}

void SaveManager::Disabled() {
  Scenes::OnLoaded->Remove({this, &SaveManager::OnSceneLoaded});
  FlowSignals::OnSavePointLoaded->Remove({this, &SaveManager::OnSavePointLoaded});
}

// --- Files

// Whoever played here first: their saves lie where those of earlier versions do, all others' in folders.
static const OnDevice<std::string> firstPlayer{"story_saves_player"};

// Has to be called while FirebaseUserID still names the previous player: once it holds the new id,
// the two are equal and the old player's history stays in memory.
void SaveManager::SetPlayer(const std::string& id) {
  const std::string& before = *GameConstants::FirebaseUserID;
  // Decided only while it is empty. A LastUserID that exists on the device goes before the id that
  // is passed in.
  if (firstPlayer == "") firstPlayer = GameConstants::LastUserID.Exists() ? *GameConstants::LastUserID : id;
  if (before.empty() || before == id) return;
  Instance().ClearHistory();
  Instance().chatSaveData = {};
}

// The first player gets "StorySaves" itself, another with the safe name "ab" gets "StorySaves/ab".
// An id without a safe name also ends up in the plain folder.
static std::string FolderOf(const std::string& player, const char* folder) {
  auto name = DataFiles::SafeName(player);
  return !name || firstPlayer == player ? folder : fmt::format("{}/{}", folder, *name);
}

static std::optional<std::string> FileIn(const char* folder, const std::string& key) {
  auto name = DataFiles::SafeName(key);
  if (!name) return std::nullopt;
  return fmt::format("{}/{}.json", FolderOf(GameConstants::FirebaseUserID, folder), *name);
}

void SaveManager::TakeAlong(const std::string& id) {
  for (const char* folder : {"StorySaves", "ChatSaves"}) {
    std::string from = FolderOf(GameConstants::FirebaseUserID, folder), to = FolderOf(id, folder);
    // Two ids can share a folder, and then the next line would delete the very files that are to
    // be copied.
    if (from == to) continue;
    // Emptied first, so that no story which only the target had played is left among the copied
    // ones.
    for (const std::string& name : DataFiles::NamesIn(to)) DataFiles::Delete(to + "/" + name);
    for (const std::string& name : DataFiles::NamesIn(from)) {
      if (auto save = DataFiles::Read(from + "/" + name)) DataFiles::Write(to + "/" + name, save.text);
    }
  }
}

void SaveManager::DeleteAll() {
  // Memory goes with the files, or the next write would bring the old history back.
  ClearHistory();
  chatSaveData = {};
  for (const char* kind : {"StorySaves", "ChatSaves"}) {
    std::string folder = FolderOf(GameConstants::FirebaseUserID, kind);
    for (const std::string& name : DataFiles::NamesIn(folder)) DataFiles::Delete(folder + "/" + name);
  }
}

std::optional<std::string> SaveManager::GetFullFilePath(const std::string& saveDataKey) {
  return FileIn("StorySaves", saveDataKey);
}
std::optional<std::string> SaveManager::GetFullChatFilePath(const std::string& ID) {
  return FileIn("ChatSaves", ID);
}

bool SaveManager::ReadSaveHistory(const std::string& saveDataKey) {
  auto file = GetFullFilePath(saveDataKey);
  if (!file) return false;
  auto content =
      DataFiles::Read(*file, [](const std::string& text) { return SaveHistory::FromJson(text).has_value(); });
  // One that is still being written comes unchecked.
  auto history = content ? SaveHistory::FromJson(content.text) : std::nullopt;
  // Replaced only after a full parse. When the file is missing or unreadable, the history in
  // memory stays as it was and the caller gets false.
  if (history) saveHistory = std::move(*history);
  return history.has_value();
}

bool SaveManager::WriteSaveHistory(const std::string& saveDataKey) const {
  auto file = GetFullFilePath(saveDataKey);
  // The closure has its own copy of the history, so the text shows the state at this call even if
  // it is made after the history has changed.
  if (file) DataFiles::Write(*file, [history = saveHistory] { return history.ToJson(); });
  return file.has_value();
}

void SaveManager::Delete(const std::string& saveDataKey) const {
  if (auto file = GetFullFilePath(saveDataKey)) DataFiles::Delete(*file);
}

bool SaveManager::SaveDataExists(const std::string& saveDataKey) const {
  auto file = GetFullFilePath(saveDataKey);
  // Every answer but NotThere counts as a save, so a read that fails in another way is not taken
  // for a story without one.
  return file && DataFiles::Read(*file).answer != DataFiles::Answer::NotThere;
}

// --- What a story scene begins with

void SaveManager::Started() {
  // A load that was asked for earlier keeps its place; the start block only fills the gap.
  if (!loadAction) loadAction = {this, &SaveManager::ExecuteStartBlock};
}

void SaveManager::OnSceneLoaded(std::string scene, Scenes::Mode mode) {
  if (mode == Scenes::Mode::Single && !loadAction) loadAction = {this, &SaveManager::ExecuteStartBlock};
}

void SaveManager::OnSavePointLoaded(std::string savePointKey) {
  // Replaces whatever was waiting, as a loaded point says more exactly where to begin.
  loadAction = {this, &SaveManager::ExecuteBlocks, savePointKey};
}

void SaveManager::Load(const std::string& saveDataKey) {
  loadAction = {this, &SaveManager::LoadSavedGame, saveDataKey};
}

void SaveManager::EachFrame() {
  // Taken out of the field before it runs: an action may set the next one while it runs, and
  // clearing the field afterwards would lose that.
  if (loadAction && GameConstants::IsStoryPlayScene()) std::exchange(loadAction, {})();
}

void SaveManager::LoadSavedGame(std::string saveDataKey) {
  bool loads = false;
  if (ReadSaveHistory(saveDataKey)) {
    saveHistory.ClearRewoundSavePoints();
    bool isChat = GameConstants::IsChatStory();  // it hurries there from its start
    // Another device may have read on, and newer content may not know the place any more: then nothing of it
    // is left in the chapter's new beginning.
    flow::SavePointData latest = saveHistory.Latest();
    // With 12 saved and chapter 13 open, the history is dropped. A saved 0 never counts as another
    // chapter, so then only the key decides.
    bool isOfAnother = latest.chapter > 0 && latest.chapter != GameConstants::combinedChapterNumber();
    if (isOfAnother || (!isChat && !SavePoint::IsKnown(latest.savePointKey))) ClearHistory();
    loads = !isChat && saveHistory.LoadLatestSavePoint();
  }
  // Chats always come here, with their history kept. So does a story whose file could not be read
  // or whose history did not load a point.
  if (!loads) ExecuteStartBlock();
}

// Blocks that wait for the point are started first, and the point's own block goes on as well if
// there is one. Only when neither exists does the chapter begin at its start, so that the scene
// does not stand still.
void SaveManager::ExecuteBlocks(std::string savePointKey) {
  bool goesOn = SavePoint::NotifyLoaded(savePointKey);
  if (SavePoint* point = SavePoint::Find(savePointKey)) {
    point->ParentBlock()->StartAfter(point);
  } else if (!goesOn) {
    ExecuteStartBlock();
  }
}

void SaveManager::ExecuteStartBlock() {
  for (SavePoint* point : Scenes::FindAll<SavePoint>()) {
    if (!point->isStartPoint) continue;
    // Starts at the point's place in its block, not at the block's top: commands that stand before
    // the point are left out, and the point itself is entered.
    point->ParentBlock()->StartExecution(point->ParentBlock()->IndexOf(point));
    return;
  }
}

// --- The history

void SaveManager::AddSavePoint(const std::string& savePointKey, const std::string& savePointDescription) {
  // Has to come before the signals: SaveScript may write the file on the first one, and the second
  // passes on the count.
  saveHistory.AddSavePoint(savePointKey, savePointDescription, GameConstants::combinedChapterNumber());
  FlowSignals::OnSavePointAdded->Raise(savePointKey, savePointDescription);
  OnSavePointAdded->Raise(NumSavePoints());
}

void SaveManager::Rewind() {
  if (NumSavePoints() == 0) return;
  saveHistory.KeepOnly(Scenes::ActiveName());
  // Counted again, because KeepOnly may have shortened the history. A single point is not rewound
  // but loaded once more, so the story always has a point to return to.
  if (NumSavePoints() > 1) saveHistory.Rewind();
  // A chat is not taken up at a save point, here or in LoadSavedGame; its scene is opened anew
  // instead.
  if (GameConstants::IsChatStory()) {
    ChatReturn::GoBack();
    Scenes::Load(Scenes::ActiveName());
  } else {
    saveHistory.LoadLatestSavePoint();
  }
  // Written last, so that the file holds the shortened history and the next load does not jump
  // ahead again.
  if (auto* script = SaveScript::Instance()) WriteSaveHistory(script->saveDataKey);
}

// Unlike Rewind, this does not write the file itself.
void SaveManager::FastForward() {
  if (NumRewoundSavePoints() == 0) return;
  saveHistory.FastForward();
  saveHistory.LoadLatestSavePoint();
}

// Each save point holds all that was said since then.
void SaveManager::ClearHistory() {
  saveHistory.Clear();
  flow::NarrativeLog::Clear();
}

// --- Chats

const ChatStorySaveData& SaveManager::GetChatSaveData(const std::string& ID) {
  // Only one chat is held, with its ID as the key. A call for another chat overwrites the data
  // behind the returned reference. Changes are not lost by that, since adding and cutting both
  // save at once.
  if (chatSaveData.ID == ID) return chatSaveData;
  auto file = GetFullChatFilePath(ID);
  auto content = file ? DataFiles::Read(*file,
                                        [](const std::string& text) {
                                          return ParseRecord<ChatStorySaveData>(text).has_value();
                                        })
                      : DataFiles::Content();
  chatSaveData = content ? *ParseRecord<ChatStorySaveData>(content.text) : ChatStorySaveData();
  // Set even when no file was found, so that the next call finds the chat in memory and a later
  // save knows where to write.
  chatSaveData.ID = ID;
  return chatSaveData;
}

void SaveManager::AddKeyToChatSaveData(const std::string& ID, const std::string& key) {
  // Called for its effect: it brings this chat into chatSaveData before the key is looked up.
  GetChatSaveData(ID);
  // A key is kept once, at its first place, so going through the same lines again does not change
  // the order.
  if (Contains(chatSaveData.saveKeys, key)) return;
  chatSaveData.saveKeys.push_back(key);
  SaveChatSaveData();
}

void SaveManager::CutChatSaveData(const std::string& ID, size_t count) {
  // Also keeps resize from lengthening the list with empty keys when count is above its size.
  if (GetChatSaveData(ID).saveKeys.size() <= count) return;
  chatSaveData.saveKeys.resize(count);
  SaveChatSaveData();
}

void SaveManager::SaveChatSaveData() const {
  auto file = GetFullChatFilePath(chatSaveData.ID);
  if (file) DataFiles::Write(*file, [data = chatSaveData] { return WriteRecord(data); });
}

// Walks back from the newest key and returns the twentieth that contains "SAY.". Of 25 such lines
// that is the sixth, and the 19 after it are shown again. Other keys, such as choices, do not
// count. With 19 lines or fewer the result is empty.
std::string SaveManager::GetChatDialogueRestorePoint(const std::string& ID) {
  constexpr int linesShownAgain = 19;
  int lines = 0;
  const auto& keys = GetChatSaveData(ID).saveKeys;
  for (auto key = keys.rbegin(); key != keys.rend(); ++key) {
    if (key->find("SAY.") != key->npos && ++lines > linesShownAgain) return *key;
  }
  return "";
}

}  // namespace vym
