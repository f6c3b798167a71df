/*
 * Keeps one JSON object in memory, read from its file at the first access of any kind. Getters
 * check the kind of a value before they convert it, and setters change only the object and mark
 * it. Flush hands the whole object to DataFiles, whose own thread writes it, so a change that is
 * not flushed is in memory only.
 */
#include "engine/files/Preferences.h"

#include "engine/app/PerLaunch.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Record.h"

namespace engine {

namespace {
constexpr const char* fileName = "preferences.json";

class Store {
 public:
  Json& Values() {
    if (!values) {
      // Nothing is ever kept there as {}: the copy before it knows more.
      auto isGood = [](const std::string& text) {
        Json json = ParseOutside(text);
        return json.is_object() && !json.empty();
      };
      auto file = DataFiles::Read(fileName, isGood);
      // The next write renames the newest file over the previous copy, so one that could not be
      // read is moved away before that.
      if (!file || file.isPrevious) DataFiles::SetAsideUnreadable(fileName);
      values = file ? ParseOutside(file.text) : Json::object();
    }
    return *values;
  }

  template <class T>
  T Get(const std::string& key, bool (Json::*isKind)() const noexcept, T otherwise) {
    auto found = Values().find(key);
    return found != Values().end() && ((*found).*isKind)() ? found->template get<T>() : std::move(otherwise);
  }

  void Set(const std::string& key, Json value) {
    Values()[key] = std::move(value);
    changed = true;
  }

  void Delete(const std::string& key) {
    if (Values().erase(key) > 0) changed = true;
  }

  void Flush() {
    // The flag is set only after Values() has run, so the object exists whenever there is
    // something to write.
    if (!std::exchange(changed, false)) return;
    // Text that is not valid UTF-8 gets replacement characters here; by default dump would throw.
    DataFiles::Write(fileName, values->dump(1, ' ', false, Json::error_handler_t::replace));
  }

 private:
  std::optional<Json> values;
  bool changed = false;
};
PerLaunch<Store> store;
}  // namespace

int Preferences::GetInt(const std::string& key, int otherwise) {
  // Read as 64 bits so that a number too large for int shows: 3000000000 would turn into
  // -1294967296, which differs, and the default is returned.
  int64_t value = store->Get<int64_t>(key, &Json::is_number_integer, otherwise);
  return value == int(value) ? int(value) : otherwise;
}
float Preferences::GetFloat(const std::string& key, float otherwise) {
  return store->Get(key, &Json::is_number, otherwise);
}
std::string Preferences::GetString(const std::string& key, const std::string& otherwise) {
  return store->Get(key, &Json::is_string, otherwise);
}
std::vector<int> Preferences::GetIntArray(const std::string& key) {
  std::vector<int> list;
  for (const Json& item : store->Get(key, &Json::is_array, Json::array())) {
    if (item.is_number_integer()) list.push_back(item.get<int>());
  }
  return list;
}

void Preferences::SetInt(const std::string& key, int value) { store->Set(key, value); }
void Preferences::SetFloat(const std::string& key, float value) { store->Set(key, value); }
void Preferences::SetString(const std::string& key, const std::string& value) { store->Set(key, value); }
void Preferences::SetIntArray(const std::string& key, const std::vector<int>& value) {
  store->Set(key, value);
}

bool Preferences::HasKey(const std::string& key) { return store->Values().contains(key); }
void Preferences::DeleteKey(const std::string& key) { store->Delete(key); }
void Preferences::Flush() { store->Flush(); }

}  // namespace engine
