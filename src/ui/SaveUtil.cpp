#include "ui/SaveUtil.h"

#include "engine/app/Log.h"
#include "engine/files/DataFiles.h"

using namespace engine;
using namespace std::string_view_literals;

namespace vym {

namespace {

// One text in the binary form of stored objects: a header, the text behind its length, an end.
constexpr std::string_view header = "\0\1\0\0\0\xff\xff\xff\xff\1\0\0\0\0\0\0\0\6\1\0\0\0"sv;
constexpr char end = 11;

std::string Pack(const std::string& text) {
  std::string packed(header);
  size_t length = text.size();
  for (; length >= 128; length >>= 7) packed += char((length & 127) | 128);
  return packed + char(length) + text + end;
}

std::optional<std::string> Unpack(std::string_view packed) {
  if (!packed.starts_with(header)) return std::nullopt;
  packed.remove_prefix(header.size());
  size_t length = 0;
  for (int shift = 0; shift < 35 && !packed.empty(); shift += 7) {
    auto byte = static_cast<unsigned char>(packed[0]);
    packed.remove_prefix(1);
    length |= size_t(byte & 127) << shift;
    if (byte < 128) break;
  }
  if (length >= packed.size() || packed[length] != end) return std::nullopt;
  return std::string(packed.substr(0, length));
}

std::string FileOf(std::string name) {
  std::ranges::replace(name, '/', '_');
  return name + ".bin";
}

}  // namespace

void SaveUtil::Write(const std::string& json, const std::string& fileName) {
  Log::Info("SaveUtil: {} is kept, {} bytes", fileName, json.size());
  DataFiles::Write(FileOf(fileName), Pack(json));
}

std::optional<std::string> SaveUtil::Read(const std::string& fileName) {
  auto file =
      DataFiles::Read(FileOf(fileName), [](const std::string& text) { return Unpack(text).has_value(); });
  return file ? Unpack(file.text) : std::nullopt;
}

}  // namespace vym
