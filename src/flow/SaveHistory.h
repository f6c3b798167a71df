#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "flow/SaveData.h"

namespace flow {

// A place of a story to come back to.
struct SavePointData {
  std::string savePointKey, savePointDescription, sceneName;
  int chapter = 0;  // of that scene; earlier versions didn't say it
  std::vector<SaveData::Item> saveDataItems;
  RECORD(savePointKey, savePointDescription, sceneName, chapter, saveDataItems)
};

// The save points that were passed, the latest last, and those that were taken back. In its file each of them
// is a text of its own.
class SaveHistory {
 public:
  int NumSavePoints() const { return int(file.savePoints.size()); }
  int NumRewoundSavePoints() const { return int(file.rewoundSavePoints.size()); }

  // Keeps the scene as it is now, and forgets what was taken back.
  void AddSavePoint(const std::string& key, const std::string& description, int chapter);
  void Rewind();
  void FastForward();
  void ClearRewoundSavePoints() { file.rewoundSavePoints.clear(); }
  void Clear() { file = File(); }
  // Drops what was not saved in this scene.
  void KeepOnly(const std::string& scene);

  // Without a key when there is none.
  SavePointData Latest() const;
  // Opens the scene of the latest save point again and puts everything back; then its key is told as loaded.
  bool LoadLatestSavePoint() const;

  std::string ToJson() const;
  static std::optional<SaveHistory> FromJson(const std::string& json);
  std::string GetDebugInfo() const;

 private:
  struct File {
    int version = 1;
    std::vector<std::string> savePoints, rewoundSavePoints;
    RECORD(version, savePoints, rewoundSavePoints)
  };
  File file;
};

}  // namespace flow
