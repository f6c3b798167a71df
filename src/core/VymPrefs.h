#pragma once

#include <map>
#include <string>
#include <variant>

namespace vym {

// A key-value save store.
class VymPrefs {
 public:
  bool HasKey(const std::string& key) const { return values.contains(key); }
  int GetInt(const std::string& key, int defaultValue) const { return Get(key, defaultValue); }
  float GetFloat(const std::string& key, float defaultValue) const { return Get(key, defaultValue); }
  bool GetBool(const std::string& key, bool defaultValue) const { return Get(key, int(defaultValue)) == 1; }
  std::string GetString(const std::string& key, const std::string& defaultValue) const {
    return Get(key, defaultValue);
  }
  void SetInt(const std::string& key, int value) { values[key] = value; }
  void SetFloat(const std::string& key, float value) { values[key] = value; }
  void SetBool(const std::string& key, bool value) { values[key] = int(value); }
  void SetString(const std::string& key, const std::string& value) { values[key] = value; }
  void DeleteKey(const std::string& key, bool saveImmediate) { values.erase(key); }

 private:
  template <class T>
  T Get(const std::string& key, const T& otherwise) const {
    auto found = values.find(key);
    return found == values.end() ? otherwise : std::get<T>(found->second);
  }
  std::map<std::string, std::variant<int, float, std::string>> values;
};

}  // namespace vym
