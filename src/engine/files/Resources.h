#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/template/FieldText.h"

namespace engine {

// A place that resources come from: a folder of the app, or a bundle that was loaded.
class ResourceSource {
 public:
  virtual ~ResourceSource() = default;
  // Paths that begin with it and a colon ask only here. Folders have none.
  virtual const std::string& Name() const;
  // The file's bytes by its name with extension, like "UI/Popups/OKPopup.xml".
  virtual std::optional<std::string> Read(const std::string& name) const = 0;
  // Only its last bytes, at most so many.
  virtual std::optional<std::string> ReadEnd(const std::string& name, size_t most) const;
  // The names of all files that begin like this.
  virtual std::vector<std::string> List(const std::string& start) const = 0;
};

// What ships with the app, by path without extension. Absent gives none, never a failure.
class Resources {
 public:
  struct File {
    std::string name;
    std::string bytes;
    std::shared_ptr<ResourceSource> source;
  };

  // The newest source is asked first.
  static void Mount(std::shared_ptr<ResourceSource> source);
  // Asked when no other has it, so that nothing that ships is replaced.
  static void MountBehind(std::shared_ptr<ResourceSource> source);
  // By its name it is still found for as long as something holds it.
  static void Unmount(const std::shared_ptr<ResourceSource>& source);
  static std::shared_ptr<ResourceSource> Folder(const std::string& path);
  // Changes with every source that comes or goes: what was found before may be another file now.
  static int Sources();

  // The first file with this path and one of the extensions (".xml").
  static std::optional<File> Find(std::string_view path, std::initializer_list<std::string_view> extensions);
  // Only its last bytes, for those who want to know a long file before they read it.
  static std::optional<File> FindEnd(std::string_view path, std::string_view extension, size_t most);
  // The paths, without extension, of all files in a folder and below.
  static std::vector<std::string> List(std::string_view folder, std::string_view extension);

  static std::optional<std::string> Text(std::string_view path);
  // A data asset: a JSON file read into its record; a file that does not fit is logged and counts as absent.
  template <class T>
  static std::optional<T> Data(std::string_view path) {
    auto file = Find(path, {".json"});
    if (!file) return std::nullopt;
    try {
      T value{};
      FromJson(Json::parse(file->bytes), value);
      return value;
    } catch (const std::exception& e) {
      ReportUnreadable(file->name, e.what());
      return std::nullopt;
    }
  }
  // The same, read once a launch; an absent one has the defaults of its record.
  template <class T>
  static const T& Shipped(const std::string& path) {
    static PerLaunch<std::map<std::string, T>> assets;
    auto found = assets->find(path);
    if (found == assets->end()) found = assets->emplace(path, Data<T>(path).value_or(T())).first;
    return found->second;
  }

 private:
  static void ReportUnreadable(const std::string& name, const char* why);
};

}  // namespace engine
