#pragma once

#include <string>

namespace engine {

// Addresses, hosts and keys: content/settings.json, overridden by settings.json in the data folder. None is
// built in.
class Settings {
 public:
  // Empty or the default when there is no such setting.
  static std::string Text(const std::string& name);
  static double Number(const std::string& name, double otherwise = 0);
  static bool Flag(const std::string& name, bool otherwise = false);
  // A web address; one without "://" is a file beside the settings that name it.
  static std::string Address(const std::string& name);

  // For this launch only.
  static void Set(const std::string& name, const std::string& value);
};

}  // namespace engine
