#pragma once

#include <memory>
#include <string>

#include "engine/app/Log.h"
#include "state/GameSaveData.h"

namespace vym {

// A save store: values under keys. Saves come from other devices and versions too: a number of the other kind
// is converted, and what is of any other kind counts as absent.
class VymPrefs {
 public:
  explicit VymPrefs(std::string fileName = "") : fileName(std::move(fileName)) {}

  bool HasKey(const std::string& key) const { return gameSaveData->Find(key); }
  int GetInt(const std::string& key, int defaultValue) const { return Get(key, defaultValue); }
  float GetFloat(const std::string& key, float defaultValue) const { return Get(key, defaultValue); }
  bool GetBool(const std::string& key, bool defaultValue) const { return Get(key, int(defaultValue)) == 1; }
  std::string GetString(const std::string& key, const std::string& defaultValue) const {
    return Get(key, defaultValue);
  }

  void SetInt(const std::string& key, int value);
  void SetFloat(const std::string& key, float value) { SetValue(key, value); }
  void SetBool(const std::string& key, bool value) { SetValue(key, int(value)); }
  void SetString(const std::string& key, const std::string& value) { SetValue(key, value); }
  void SetValue(const std::string& key, GameSaveData::Value value);
  void DeleteKey(const std::string& key, bool saveImmediate);

  // The whole store as the text of its file.
  std::string GetDataString() const { return gameSaveData->ToText(); }
  // Writes the store's file unless nothing has changed since.
  void SaveLocal();
  // Keeps what there is when the file has nothing.
  void LoadLocalData();

  // Replaced as a whole when another save takes over: nobody keeps it.
  std::shared_ptr<GameSaveData> gameSaveData = std::make_shared<GameSaveData>();

 private:
  template <class T>
  T Get(const std::string& key, const T& defaultValue) const {
    const GameSaveData::Value* value = gameSaveData->Find(key);
    if (!value) return defaultValue;
    if (const T* fitting = std::get_if<T>(value)) return *fitting;
    if constexpr (std::is_same_v<T, int>) {
      const float* other = std::get_if<float>(value);
      if (other && std::abs(*other) < 2e9f) return int(std::lround(*other));
    } else if constexpr (std::is_same_v<T, float>) {
      if (const int* other = std::get_if<int>(value)) return float(*other);
    }
    engine::Log::Warning("the saved value of {} is of another kind", key);
    return defaultValue;
  }
  void ForgetReplayedChapter(const std::string& key);

  std::string fileName;
  uint64_t savedRevision = 0;
};

}  // namespace vym
