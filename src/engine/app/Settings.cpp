#include "engine/app/Settings.h"

#include "engine/app/App.h"
#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Record.h"
#include "engine/files/WholeFile.h"
#include "engine/text/Numbers.h"

namespace engine {

namespace fs = std::filesystem;

namespace {
struct Setting {
  std::string value;
  fs::path folder;  // of the file that says so
};
using Known = std::map<std::string, Setting>;
PerLaunch<std::optional<Known>> known;

void ReadInto(Known& settings, const fs::path& path) {
  std::error_code why;
  auto text = ReadWholeFile(path, why);
  if (!text) {
    if (why) Log::Error("{} could not be read: {}", path.string(), why.message());
    return;
  }
  Json file = Json::parse(*text, nullptr, false);
  if (!file.is_object()) return Log::Error("{} is not a list of settings", path.string());
  for (const auto& [name, value] : file.items()) {
    settings[name] = {value.is_string() ? value.get<std::string>() : value.dump(), path.parent_path()};
  }
}

Known& All() {
  if (!*known) {
    known->emplace();
    if (!App::SettingsFile().empty()) ReadInto(**known, fs::absolute(App::SettingsFile()));
    ReadInto(**known, fs::absolute(App::DataFolder()) / "settings.json");
  }
  return **known;
}
}  // namespace

std::string Settings::Text(const std::string& name) {
  auto found = All().find(name);
  return found == All().end() ? "" : found->second.value;
}

double Settings::Number(const std::string& name, double otherwise) {
  return Numbers::ParseDouble(Text(name)).value_or(otherwise);
}

bool Settings::Flag(const std::string& name, bool otherwise) {
  std::string value = Text(name);
  return value.empty() ? otherwise : value == "true";
}

std::string Settings::Address(const std::string& name) {
  auto found = All().find(name);
  if (found == All().end() || found->second.value.empty()) return "";
  const auto& [value, folder] = found->second;
  return value.find("://") != value.npos ? value : "file://" + (folder / value).lexically_normal().string();
}

void Settings::Set(const std::string& name, const std::string& value) {
  All()[name] = {value, fs::absolute(App::DataFolder())};
}

}  // namespace engine
