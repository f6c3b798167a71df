/*
 * Turns a bundle's address and version into one path in the data folder and answers from the disk
 * alone, with no index to keep in step. For a bundle "story" of version 3 that is
 * bundles/story/3.zip, so clearing a name removes its folder and clearing a version removes one
 * file.
 */
#include "engine/files/BundleCache.h"

#include "engine/app/App.h"
#include "engine/files/DataFiles.h"

namespace engine {

static std::filesystem::path FolderOf(const std::string& name) {
  auto safe = DataFiles::SafeName(name);
  return safe ? std::filesystem::path(App::DataFolder()) / "bundles" / *safe : std::filesystem::path();
}

std::string BundleCache::NameOf(const std::string& address) {
  // The query goes first, because a slash in it would otherwise count as the last one.
  std::string path = address.substr(0, address.find_first_of("?#"));
  return path.substr(path.rfind('/') + 1);
}

bool BundleCache::IsCached(const std::string& address, int64_t version) {
  std::error_code none;
  return std::filesystem::is_regular_file(PathOf(NameOf(address), version), none);
}

void BundleCache::Clear(const std::string& name) {
  std::error_code none;
  if (auto folder = FolderOf(name); !folder.empty()) std::filesystem::remove_all(folder, none);
}

void BundleCache::Clear(const std::string& name, int64_t version) {
  std::error_code none;
  std::filesystem::remove(PathOf(name, version), none);
}

std::string BundleCache::PathOf(const std::string& name, int64_t version) {
  auto folder = FolderOf(name);
  return folder.empty() ? "" : (folder / (std::to_string(version) + ".zip")).string();
}

}  // namespace engine
