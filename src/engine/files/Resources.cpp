/*
 * Finds files by path in an ordered list of mounted sources, where the first that has the file
 * wins. A lookup takes a copy of the list under the lock and reads after releasing it, so slow
 * reads do not hold up mounting, and a source unmounted meanwhile lives until the lookup is done.
 * A path such as "name:path" asks only sources of that name, including unmounted ones that
 * something still holds.
 */
#include "engine/files/Resources.h"

#include <filesystem>
#include <fstream>
#include <mutex>
#include <span>

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/WholeFile.h"

namespace engine {

namespace {
struct Mounted {
  std::mutex lock;  // pictures are read by other threads
  std::vector<std::shared_ptr<ResourceSource>> sources;
  // Weak, so that being listed here does not keep an unmounted source alive.
  std::vector<std::weak_ptr<ResourceSource>> former;
  int changes = 0;
};
PerLaunch<Mounted> mounted;

// Those to ask for a path, which loses the name of its source.
std::vector<std::shared_ptr<ResourceSource>> SourcesFor(std::string_view& path) {
  std::lock_guard guard(mounted->lock);
  size_t colon = path.find(':');
  // Without a name only mounted sources are asked, never the former ones.
  if (colon == path.npos) return mounted->sources;
  std::string_view name = path.substr(0, colon);
  path.remove_prefix(colon + 1);
  std::vector<std::shared_ptr<ResourceSource>> named;
  std::copy_if(mounted->sources.begin(), mounted->sources.end(), std::back_inserter(named),
               [&](const auto& source) { return source->Name() == name; });
  // Former sources come after the mounted ones, so a bundle loaded again under the same name goes
  // before its predecessor.
  for (const auto& former : mounted->former) {
    if (auto source = former.lock(); source && source->Name() == name) named.push_back(std::move(source));
  }
  return named;
}

class FolderSource final : public ResourceSource {
 public:
  explicit FolderSource(std::filesystem::path root) : root(std::move(root)) {}

  std::optional<std::string> Read(const std::string& name) const override {
    std::error_code why;
    return ReadWholeFile(root / name, why);
  }

  std::optional<std::string> ReadEnd(const std::string& name, size_t most) const override {
    std::ifstream file(root / name, std::ios::binary | std::ios::ate);
    if (!file) return std::nullopt;
    // Opened at its end, the file tells its size at once. With 1000 bytes and most at 22, reading
    // starts at byte 978; a file shorter than most is read whole.
    auto size = std::min<std::streamoff>(file.tellg(), std::streamoff(most));
    std::string bytes(size_t(size), '\0');
    file.seekg(-size, std::ios::end).read(bytes.data(), size);
    return bytes;
  }

  std::vector<std::string> List(const std::string& start) const override {
    std::vector<std::string> names;
    std::error_code none;
    // An error while opening or advancing makes the iterator equal to end, so a missing folder
    // gives an empty list instead of an exception.
    for (std::filesystem::recursive_directory_iterator at(root / start, none), end; at != end;
         at.increment(none)) {
      // Relative to the root and with forward slashes, so that a listed name can be given to Read
      // as it is.
      if (at->is_regular_file(none)) names.push_back(at->path().lexically_relative(root).generic_string());
    }
    // The file system promises no order; sorting gives the same list each time.
    std::sort(names.begin(), names.end());
    return names;
  }

 private:
  std::filesystem::path root;
};

// A path from a template or a table stays inside its source.
bool IsSafe(std::string_view path) { return !path.starts_with('/') && path.find("..") == path.npos; }
}  // namespace

const std::string& ResourceSource::Name() const {
  static const std::string none;
  return none;
}

// For sources without a cheaper way: reads the whole file and drops its front. FolderSource
// overrides this to read just the end.
std::optional<std::string> ResourceSource::ReadEnd(const std::string& name, size_t most) const {
  auto bytes = Read(name);
  if (bytes && bytes->size() > most) bytes->erase(0, bytes->size() - most);
  return bytes;
}

void Resources::Mount(std::shared_ptr<ResourceSource> source) {
  std::lock_guard guard(mounted->lock);
  // In front, so its files hide those of the same name in sources mounted earlier.
  mounted->sources.insert(mounted->sources.begin(), std::move(source));
  ++mounted->changes;
}

void Resources::MountBehind(std::shared_ptr<ResourceSource> source) {
  std::lock_guard guard(mounted->lock);
  mounted->sources.push_back(std::move(source));
  ++mounted->changes;
}

void Resources::Unmount(const std::shared_ptr<ResourceSource>& source) {
  std::lock_guard guard(mounted->lock);
  // A source that is not mounted changes nothing, and the count of changes stays as it is.
  if (std::erase(mounted->sources, source) == 0) return;
  std::erase_if(mounted->former, [](const auto& former) { return former.expired(); });
  // Newest first, so that among former sources of one name the last unmounted is asked first.
  mounted->former.insert(mounted->former.begin(), source);
  ++mounted->changes;
}

int Resources::Sources() {
  std::lock_guard guard(mounted->lock);
  // Not how many sources there are: the number grows with each mount and each unmount that took
  // effect, so a different value means that earlier lookups may be out of date.
  return mounted->changes;
}

std::shared_ptr<ResourceSource> Resources::Folder(const std::string& path) {
  return std::make_shared<FolderSource>(path);
}

namespace {
template <class Read>
std::optional<Resources::File> FirstOf(std::string_view path, std::span<const std::string_view> extensions,
                                       const Read& read) {
  // Has to come before the checks, since it also cuts the source's name off the path.
  auto sources = SourcesFor(path);
  if (path.empty() || !IsSafe(path)) return std::nullopt;
  // The source counts before the extension: a .json in the first source wins over a .txt in the
  // second, even when .txt is listed first.
  for (const auto& source : sources) {
    for (std::string_view extension : extensions) {
      std::string name = std::string(path).append(extension);
      if (std::optional<std::string> bytes = read(*source, name)) {
        // The result holds its source too, which keeps an unmounted one alive and within reach by
        // name.
        return Resources::File{name, std::move(*bytes), source};
      }
    }
  }
  return std::nullopt;
}
}  // namespace

std::optional<Resources::File> Resources::Find(std::string_view path,
                                               std::initializer_list<std::string_view> extensions) {
  return FirstOf(path, extensions, [](const auto& source, const auto& name) { return source.Read(name); });
}

std::optional<Resources::File> Resources::FindEnd(std::string_view path, std::string_view extension,
                                                  size_t most) {
  // The one extension is passed as a span of length 1 over the parameter itself.
  return FirstOf(path, {&extension, 1},
                 [&](const auto& source, const auto& name) { return source.ReadEnd(name, most); });
}

std::vector<std::string> Resources::List(std::string_view folder, std::string_view extension) {
  std::vector<std::string> paths;
  auto sources = SourcesFor(folder);
  // An empty folder is allowed here, unlike an empty path in FirstOf, and lists everything in the
  // sources.
  if (!IsSafe(folder)) return paths;
  for (const auto& source : sources) {
    for (std::string& name : source->List(std::string(folder))) {
      if (!name.ends_with(extension)) continue;
      name.resize(name.size() - extension.size());
      // A path found in several sources appears once, at the place of the first. Files that differ
      // only in extension stay apart, because just the one asked for gets this far.
      if (!Contains(paths, name)) paths.push_back(std::move(name));
    }
  }
  return paths;
}

std::optional<std::string> Resources::Text(std::string_view path) {
  // Within one source the extensions are tried in this order, so a .txt hides a .json of the same
  // name.
  auto file = Find(path, {".txt", ".csv", ".json", ".xml"});
  return file ? std::optional(std::move(file->bytes)) : std::nullopt;
}

void Resources::ReportUnreadable(const std::string& name, const char* why) {
  Log::Error("{} cannot be read: {}", name, why);
}

}  // namespace engine
