#include "state/VymPrefs.h"

#include "state/GameConstants.h"
#include "story/saves/SaveScript.h"

using namespace engine;

namespace vym {

void VymPrefs::SetValue(const std::string& key, GameSaveData::Value value) {
  // What stays as it was is no change: another device of the player may have made one.
  if (const GameSaveData::Value* known = gameSaveData->Find(key); known && *known == value) return;
  gameSaveData->Put(key, std::move(value));
  gameSaveData->dirtyList.push_back(key);
}

void VymPrefs::SetInt(const std::string& key, int value) {
  SetValue(key, value);
  if (key.ends_with("parallel")) ForgetReplayedChapter(key);
}

// Two chapters can run side by side: when the other one moves on, what was saved within it is out of date.
void VymPrefs::ForgetReplayedChapter(const std::string& key) {
  int story = GameConstants::currentStoryNumber;
  int other = GetInt(GameConstants::ParallelTrackOf.Of(story, *GameConstants::currentChapterNumber).Key(), 0);
  if (other >= 1 && key == GameConstants::ParallelTrack.Of(story, other).Key() && SaveScript::Instance()) {
    SaveScript::Instance()->DeleteSaves();
  }
}

void VymPrefs::DeleteKey(const std::string& key, bool saveImmediate) {
  if (!HasKey(key)) return;
  gameSaveData->Remove(key);
  gameSaveData->deleteList.push_back(key);
  if (saveImmediate) SaveLocal();
}

void VymPrefs::SaveLocal() {
  if (std::exchange(savedRevision, gameSaveData->Revision()) == gameSaveData->Revision()) return;
  DataFiles::Write(fileName + ".json", [data = *gameSaveData] { return data.ToText(); });
}

void VymPrefs::LoadLocalData() {
  LoadedSave loaded = LoadedSave::FromFile(fileName + ".json");
  if (loaded.data) gameSaveData = loaded.data;
}

}  // namespace vym
