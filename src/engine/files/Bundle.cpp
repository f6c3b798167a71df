#include "engine/files/Bundle.h"

#include <openssl/evp.h>
#include <zip.h>

#include <fstream>

#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"

namespace engine {

namespace {
PerLaunch<std::vector<std::shared_ptr<Bundle>>> loaded;

// The archive's comment, its very last bytes, is the digest of all that stands before it.
constexpr std::string_view digestMark = "sha256:";
constexpr size_t commentSize = digestMark.size() + 64;
constexpr int64_t mostFiles = 20'000;

class Sha256 {
 public:
  Sha256() { EVP_DigestInit_ex(context.get(), EVP_sha256(), nullptr); }
  void Add(std::string_view bytes) { EVP_DigestUpdate(context.get(), bytes.data(), bytes.size()); }
  std::string Comment() {
    unsigned char sum[32];
    EVP_DigestFinal_ex(context.get(), sum, nullptr);
    std::string comment(digestMark);
    for (unsigned char byte : sum) comment += fmt::format("{:02x}", byte);
    return comment;
  }

 private:
  std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context{EVP_MD_CTX_new(), &EVP_MD_CTX_free};
};

[[noreturn]] void Damaged(const std::string& name, std::string_view why) {
  throw std::runtime_error(fmt::format("the bundle {} is damaged: {}", name, why));
}

std::string CheckedDigest(const std::string& name, std::istream& file, int64_t size) {
  Sha256 digest;
  std::string piece(1 << 18, '\0');
  int64_t left = size - int64_t(commentSize);
  while (left > 0 && file.read(piece.data(), std::min(left, int64_t(piece.size())))) {
    digest.Add({piece.data(), size_t(file.gcount())});
    left -= file.gcount();
  }
  std::string comment(commentSize, '\0');
  if (left != 0 || !file.read(comment.data(), commentSize) || comment != digest.Comment()) {
    Damaged(name, "its digest is wrong");
  }
  return comment.substr(digestMark.size());
}

std::string_view WithoutExtension(std::string_view file) {
  size_t slash = file.rfind('/'), dot = file.rfind('.');
  return dot == file.npos || (slash != file.npos && dot < slash) ? file : file.substr(0, dot);
}
}  // namespace

std::shared_ptr<Bundle> Bundle::Load(const std::string& path) {
  std::string name = path.substr(path.rfind('/') + 1);
  if (auto found = Find(name)) return found;
  auto file = Resources::Find(path, {".zip"});
  if (!file) return nullptr;
  try {
    Add(Open(name, std::move(file->bytes)));
  } catch (const std::exception& e) {
    Log::Error("{}", e.what());
  }
  return Find(name);
}

std::vector<std::shared_ptr<Bundle>> Bundle::Loaded() { return loaded; }

std::shared_ptr<Bundle> Bundle::Find(std::string_view name) {
  for (const auto& bundle : *loaded) {
    if (bundle->name == name) return bundle;
  }
  return nullptr;
}

void Bundle::Add(std::shared_ptr<Bundle> bundle) {
  if (auto older = Find(bundle->name)) older->Unload();
  Resources::MountBehind(bundle);
  loaded->push_back(std::move(bundle));
}

void Bundle::Unload() {
  auto self = Find(name);
  if (self.get() != this) return;
  Resources::Unmount(self);
  std::erase(*loaded, self);
}

std::shared_ptr<Bundle> Bundle::Open(const std::string& name, std::string bytes) {
  std::shared_ptr<Bundle> bundle(new Bundle(name));
  bundle->bytes = std::move(bytes);
  std::istringstream file(bundle->bytes);
  bundle->digest = CheckedDigest(name, file, int64_t(bundle->bytes.size()));
  zip_source_t* source = zip_source_buffer_create(bundle->bytes.data(), bundle->bytes.size(), 0, nullptr);
  bundle->archive = zip_open_from_source(source, ZIP_RDONLY, nullptr);
  if (!bundle->archive) zip_source_free(source);
  bundle->ReadNames(largest);
  return bundle;
}

std::shared_ptr<Bundle> Bundle::OpenFile(const std::string& name, const std::string& path,
                                         int64_t mostUnpacked) {
  std::ifstream file(path, std::ios::binary | std::ios::ate);
  if (!file) throw std::runtime_error(fmt::format("the bundle {} cannot be read", name));
  int64_t size = file.tellg();
  file.seekg(0);
  std::shared_ptr<Bundle> bundle(new Bundle(name));
  bundle->digest = CheckedDigest(name, file, size);
  bundle->archive = zip_open(path.c_str(), ZIP_RDONLY, nullptr);
  bundle->ReadNames(mostUnpacked);
  return bundle;
}

void Bundle::ReadNames(int64_t mostUnpacked) {
  int64_t count = archive ? zip_get_num_entries(archive, 0) : -1, left = mostUnpacked;
  if (count < 0 || count > mostFiles) Damaged(name, "it is no archive, or has too many files");
  for (int64_t i = 0; i < count; ++i) {
    zip_stat_t info;
    if (zip_stat_index(archive, uint64_t(i), 0, &info) != 0) Damaged(name, "a file in it has no name");
    std::string_view file = info.name;
    if (file.ends_with('/')) continue;
    if (file.starts_with('/') || file.find("..") != file.npos || file.find_first_of("\\:") != file.npos) {
      Damaged(name, "a file in it has a name that is not allowed");
    }
    if (info.size > uint64_t(left)) Damaged(name, "it is too large");
    left -= int64_t(info.size);
    files.emplace(file, uint64_t(i));
  }
}

Bundle::~Bundle() {
  if (archive) zip_discard(archive);
}

std::optional<std::string> Bundle::Read(const std::string& file) const {
  auto found = files.find(file);
  if (found == files.end()) return std::nullopt;
  std::lock_guard guard(lock);
  zip_stat_t info;
  zip_stat_index(archive, found->second, 0, &info);
  std::string content(info.size, '\0');
  zip_file_t* opened = zip_fopen_index(archive, found->second, 0);
  int64_t got = opened ? zip_fread(opened, content.data(), content.size()) : -1;
  bool whole = opened && zip_fclose(opened) == 0 && got == int64_t(content.size());
  if (whole) return content;
  Log::Error("{} in the bundle {} cannot be read", file, name);
  return std::nullopt;
}

std::vector<std::string> Bundle::List(const std::string& start) const {
  std::vector<std::string> names;
  for (auto file = files.lower_bound(start); file != files.end() && file->first.starts_with(start); ++file) {
    names.push_back(file->first);
  }
  return names;
}

std::vector<std::string> Bundle::PathsOf(std::string_view asset) const {
  std::vector<std::string> paths;
  for (const auto& [file, index] : files) {
    std::string_view path = WithoutExtension(file);
    bool fits = asset.empty() || path == asset ||
                (path.ends_with(asset) && path[path.size() - asset.size() - 1] == '/');
    if (fits) paths.push_back(fmt::format("{}:{}", name, path));
  }
  paths.erase(std::unique(paths.begin(), paths.end()), paths.end());
  return paths;
}

std::string Bundle::Pack(const std::map<std::string, std::string>& files) {
  zip_source_t* packed = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  zip_source_keep(packed);
  zip_t* archive = zip_open_from_source(packed, ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  for (const auto& [name, content] : files) {
    zip_source_t* source = zip_source_buffer(archive, content.data(), content.size(), 0);
    int64_t index = zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8);
    // The same files make the same bundle on any day.
    zip_file_set_dostime(archive, uint64_t(index), 0, 0x21, 0);
  }
  std::string room(commentSize, '0');
  zip_set_archive_comment(archive, room.data(), uint16_t(room.size()));
  if (zip_close(archive) != 0) {
    std::string why = zip_strerror(archive);
    zip_discard(archive);
    zip_source_free(packed);
    throw std::runtime_error("a bundle could not be packed: " + why);
  }
  zip_source_open(packed);
  zip_source_seek(packed, 0, SEEK_END);
  std::string bytes(size_t(zip_source_tell(packed)), '\0');
  zip_source_seek(packed, 0, SEEK_SET);
  zip_source_read(packed, bytes.data(), bytes.size());
  zip_source_close(packed);
  zip_source_free(packed);

  Sha256 digest;
  digest.Add(std::string_view(bytes).substr(0, bytes.size() - commentSize));
  bytes.replace(bytes.size() - commentSize, commentSize, digest.Comment());
  return bytes;
}

}  // namespace engine
