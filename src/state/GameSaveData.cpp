/*
 * Holds a save store as typed values sorted by key, with lists of what was written and deleted,
 * and turns it into JSON text and back. Put and Remove change only the values and the revision;
 * the lists are filled separately, as TakeChanges does. ToText writes keys and values as two
 * parallel lists, and Parse pairs them again by index. LoadedSave::FromFile uses Parse as its test
 * of whether a file is good.
 */
#include "state/GameSaveData.h"

#include "engine/app/Failure.h"
#include "engine/app/Log.h"
#include "engine/files/Record.h"
#include "engine/text/Letters.h"
#include "engine/text/Numbers.h"

using namespace engine;

namespace vym {

namespace {
constexpr size_t largestText = 16'000'000;
// All stores draw from this one counter. A copy keeps its original's number until one of them
// changes.
constinit uint64_t lastRevision = 0;  // never starts afresh: the numbers only have to differ

struct SaveText {
  std::vector<std::string> keys, values, deleteList;
  std::optional<std::vector<std::string>> dirtyList, inCloud;
  RECORD(keys, values, deleteList, dirtyList, inCloud)
};

// Whoever reads a text with "%" decodes it, and has always done so.
std::string Encoded(const std::string& text) {
  // Without "%" even a plus stays, since Decoded leaves such a text alone. With one, the plus
  // needs escaping too, because form decoding makes it a space: "5%+1" becomes "5%25%2B1".
  if (text.find('%') == text.npos) return text;
  std::string encoded;
  for (char c : text) encoded += c == '%' ? "%25" : c == '+' ? "%2B" : std::string(1, c);
  return encoded;
}

struct ValueText {
  std::string operator()(int value) const { return "i" + std::to_string(value); }
  std::string operator()(float value) const { return "f" + Numbers::ToText(value); }
  std::string operator()(const std::string& value) const { return "s" + Encoded(value); }
};

// Lists in an object, and nothing below that.
Json ParseFlat(const std::string& text) {
  // Too long a text gives null, and broken JSON a discarded value instead of an exception. Parse
  // rejects both because neither is an object.
  if (text.size() > largestText) return Json();
  return Json::parse(
      text, [](int depth, Json::parse_event_t, Json&) { return depth <= 2; }, false);
}
}  // namespace

GameSaveData::GameSaveData() { Changed(); }

std::string GameSaveData::Decoded(const std::string& text) {
  return text.find('%') == text.npos ? text : Letters::FormDecode(text);
}

void GameSaveData::Changed() { revision = ++lastRevision; }

const GameSaveData::Value* GameSaveData::Find(const std::string& key) const {
  auto found = values.find(key);
  return found == values.end() ? nullptr : &found->second;
}

void GameSaveData::Put(const std::string& key, Value value) {
  auto [place, isNew] = values.try_emplace(key);
  // A new key starts as the int 0, so without isNew storing 0 there would pass for no change.
  // Values of different types differ too: the int 1 is not the float 1.
  if (!isNew && place->second == value) return;
  place->second = std::move(value);
  Changed();
}

void GameSaveData::Remove(const std::string& key) {
  if (values.erase(key) > 0) Changed();
}

void GameSaveData::ForgetChanges(size_t dirty, size_t deleted) {
  auto forget = [](std::vector<std::string>& list, size_t count) {
    // Drops the oldest entries: of five with three sent, the last two remain. Too large a count
    // empties the list.
    list.erase(list.begin(), list.begin() + ptrdiff_t(std::min(count, list.size())));
  };
  forget(dirtyList, dirty);
  forget(deleteList, deleted);
}

void GameSaveData::TakeChanges(const GameSaveData& other) {
  for (const auto* keys : {&other.dirtyList, &other.deleteList}) {
    for (const std::string& key : *keys) {
      // The lists only name the keys; what the other store holds now decides. A key deleted and
      // then written again is therefore put, not removed.
      if (const Value* value = other.Find(key)) {
        Put(key, *value);
        dirtyList.push_back(key);
      } else if (Find(key)) {
        Remove(key);
        deleteList.push_back(key);
      }
    }
  }
}

void GameSaveData::TakePlaceOf(const GameSaveData& former) {
  inCloud = former.inCloud;
  deleteList = former.deleteList;
  for (const auto& [key, value] : former.values) {
    // If the former has a and b, and this one b and c, then a is told as deleted, and b and c as
    // written, even if b is equal in both.
    if (!Find(key)) deleteList.push_back(key);
  }
  dirtyList.clear();
  for (const auto& [key, value] : values) dirtyList.push_back(key);
}

std::string GameSaveData::WriteValue(const Value& value) { return std::visit(ValueText(), value); }

std::optional<GameSaveData::Value> GameSaveData::ReadValue(const std::string& text) {
  // The bound keeps substr from throwing on an empty text, which then matches no type and gives
  // none.
  std::string rest = text.substr(std::min<size_t>(1, text.size()));
  if (text.starts_with('s')) return Decoded(rest);
  if (text.starts_with('i')) {
    if (auto number = Numbers::ParseInt(rest)) return *number;
  } else if (text.starts_with('f')) {
    if (auto number = Numbers::ParseFloat(rest)) return *number;
  }
  return std::nullopt;
}

std::string GameSaveData::ToText(Dirty dirty) const {
  SaveText text{.deleteList = deleteList};
  for (const auto& [key, value] : values) {
    text.keys.push_back(Encoded(key));
    text.values.push_back(WriteValue(value));
  }
  if (dirty == Dirty::Told) {
    text.dirtyList = dirtyList;
    text.inCloud = inCloud;
  }
  return WriteRecord(text);
}

std::optional<GameSaveData> GameSaveData::Parse(const std::string& text) {
  SaveText lists;
  Json json = ParseFlat(text);
  if (!json.is_object() || !json.contains("keys") || !json.contains("values") ||
      !Failure::Guard("reading a saved game", [&] { FromJson(json, lists); })) {
    return std::nullopt;
  }
  GameSaveData data;
  data.deleteList = std::move(lists.deleteList);
  data.dirtyList = std::move(lists.dirtyList).value_or(std::vector<std::string>());
  data.inCloud = std::move(lists.inCloud).value_or(std::vector<std::string>());
  if (lists.keys.size() != lists.values.size()) return std::nullopt;  // which value is whose?
  for (size_t i = 0; i < lists.keys.size(); ++i) {
    if (auto value = ReadValue(lists.values[i])) {
      // Goes past Put, so loading does not move the revision. If a key occurs twice, the later
      // value stays.
      data.values[Decoded(lists.keys[i])] = std::move(*value);
    } else {
      Log::Warning("the saved value of {} cannot be read", lists.keys[i]);
    }
  }
  return data;
}

LoadedSave LoadedSave::FromFile(const std::string& name) {
  std::optional<GameSaveData> data;
  // The test has to parse the text anyway, so it leaves the result in data for the return below.
  auto isGood = [&](const std::string& text) { return bool(data = GameSaveData::Parse(text)); };
  DataFiles::Content file = DataFiles::Read(name, isGood);
  if (file && !data) isGood(file.text);  // still on its way to the disk
  return {file.answer, data ? std::make_shared<GameSaveData>(std::move(*data)) : nullptr};
}

}  // namespace vym
