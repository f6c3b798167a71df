#pragma once

#include <string>
#include <vector>

namespace engine {

// The device's own small store, there before any save is read: user id, consent, answers of this device. What
// is changed goes to the disk with Flush(), which the app also calls when it is left or ends.
class Preferences {
 public:
  // The default when the key is absent or holds another kind of value.
  static int GetInt(const std::string& key, int otherwise = 0);
  static float GetFloat(const std::string& key, float otherwise = 0);
  static std::string GetString(const std::string& key, const std::string& otherwise = "");
  static std::vector<int> GetIntArray(const std::string& key);

  static void SetInt(const std::string& key, int value);
  static void SetFloat(const std::string& key, float value);
  static void SetString(const std::string& key, const std::string& value);
  static void SetIntArray(const std::string& key, const std::vector<int>& value);

  static bool HasKey(const std::string& key);
  static void DeleteKey(const std::string& key);
  static void Flush();
};

}  // namespace engine
