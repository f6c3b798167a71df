#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/files/DataFiles.h"

namespace vym {

// The contents of a save store, and which of them no backend has taken over yet.
class GameSaveData {
 public:
  using Value = std::variant<int, float, std::string>;
  GameSaveData();

  const std::map<std::string, Value>& Values() const { return values; }
  const Value* Find(const std::string& key) const;
  // Neither is a change that a backend would hear of.
  void Put(const std::string& key, Value value);
  void Remove(const std::string& key);

  // What was written and deleted, in that order and as often. Both grow at the end only, so that a backend
  // knows by their lengths what it has sent.
  std::vector<std::string> dirtyList, deleteList;
  void ForgetChanges(size_t dirty, size_t deleted);
  // How far the player was (Headway) when the cloud last had this, and at each write since that was not
  // answered. Anything else in the cloud comes from another device.
  std::vector<std::string> inCloud;
  // Does again what the other was told and no backend has heard of.
  void TakeChanges(const GameSaveData& other);
  // Whatever a backend has of the former one, it hears of all that is here.
  void TakePlaceOf(const GameSaveData& former);

  // Never the same number for different contents.
  uint64_t Revision() const { return revision; }

  // The text of saved games, sorted by key. What a backend knows of it is told only to this device.
  enum class Dirty { Left, Told };
  std::string ToText(Dirty dirty = Dirty::Left) const;
  // None when that is no saved game; a value that cannot be read is left out.
  static std::optional<GameSaveData> Parse(const std::string& text);
  // A value as it stands there: i250, f0.5, sMaya.
  static std::string WriteValue(const Value& value);
  static std::optional<Value> ReadValue(const std::string& text);
  // Keys and texts with "%" stand in saves as in links.
  static std::string Decoded(const std::string& text);

 private:
  void Changed();
  std::map<std::string, Value> values;
  uint64_t revision;
};

// What came of looking for a saved game. After "failed" nobody knows whether there is one.
struct LoadedSave {
  engine::DataFiles::Answer answer = engine::DataFiles::Answer::NotThere;
  std::shared_ptr<GameSaveData> data;  // when it was found

  static LoadedSave FromFile(const std::string& name);
};

}  // namespace vym
