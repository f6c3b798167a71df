#pragma once

#include <memory>
#include <mutex>
#include <span>

#include "engine/files/Resources.h"

struct zip;

namespace engine {

// Content that comes as one archive, with a digest that is checked when it is opened. While it is loaded its
// files are resources like those that ship, which go first; "name:path" means this bundle's own. Objects made
// from it live on when it is unloaded.
class Bundle final : public ResourceSource {
 public:
  // One that ships, by the path of its .zip without extension; none when it is missing or damaged. The one
  // that is there already when its name is loaded.
  static std::shared_ptr<Bundle> Load(const std::string& path);
  static std::vector<std::shared_ptr<Bundle>> Loaded();
  static std::shared_ptr<Bundle> Find(std::string_view name);
  static constexpr int64_t largest = 200 << 20;  // in bytes, all files together
  void Unload();

  const std::string& Name() const override { return name; }
  // By the path inside, without extension, or by its last part alone.
  bool Contains(std::string_view asset) const { return !PathsOf(asset).empty(); }
  template <class T>
  T Load(std::string_view asset) const {
    for (const std::string& path : PathsOf(asset)) {
      if (T found = T::FromPath(path)) return found;
    }
    return {};
  }
  // All that are of this type.
  template <class T>
  std::vector<T> LoadAll() const {
    std::vector<T> all;
    for (const std::string& path : PathsOf("")) {
      if (T found = T::FromPath(path)) all.push_back(std::move(found));
    }
    return all;
  }
  template <class T>
  std::optional<T> Data(std::string_view asset) const {
    for (const std::string& path : PathsOf(asset)) {
      if (auto found = Resources::Data<T>(path)) return found;
    }
    return std::nullopt;
  }

  std::optional<std::string> Read(const std::string& file) const override;
  std::vector<std::string> List(const std::string& start) const override;

  // The bytes of a bundle with these files.
  static std::string Pack(const std::map<std::string, std::string>& files);

  // SHA-256 of all that is in it.
  const std::string& Digest() const { return digest; }
  int64_t version = 0;  // of a downloaded one

  // On any thread; throws what is wrong with it. The bytes stay in memory, a file is read as needed.
  static std::shared_ptr<Bundle> Open(const std::string& name, std::string bytes);
  static std::shared_ptr<Bundle> OpenFile(const std::string& name, const std::string& path,
                                          int64_t mostUnpacked = largest);
  // Makes it a loaded one, in the place of another with its name.
  static void Add(std::shared_ptr<Bundle> bundle);

  ~Bundle() override;

 private:
  explicit Bundle(std::string name) : name(std::move(name)) {}
  void ReadNames(int64_t mostUnpacked);
  // As resource paths; all of them for "".
  std::vector<std::string> PathsOf(std::string_view asset) const;

  std::string name, digest, bytes;
  mutable std::mutex lock;
  zip* archive = nullptr;
  std::map<std::string, uint64_t> files;
};

}  // namespace engine
