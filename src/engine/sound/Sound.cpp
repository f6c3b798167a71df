#include "engine/sound/Sound.h"

#include <cstring>
#include <map>

#include "engine/app/Log.h"
#include "engine/files/Resources.h"

namespace engine {

namespace {

template <class T>
T NumberAt(std::string_view bytes, size_t at) {
  T number{};
  if (at + sizeof number <= bytes.size()) std::memcpy(&number, bytes.data() + at, sizeof number);
  return number;
}

// An Ogg file says its rate in the first page's header and how many samples have passed in the last one's.
float LengthOf(std::string_view bytes) {
  size_t header = bytes.find("\x01vorbis"), page = bytes.rfind("OggS");
  if (header == bytes.npos || page == bytes.npos) return 0;
  auto rate = NumberAt<uint32_t>(bytes, header + 12);
  auto samples = NumberAt<int64_t>(bytes, page + 6);
  return rate > 0 && samples > 0 ? float(double(samples) / rate) : 0;
}

}  // namespace

Sound Sound::FromPath(std::string_view path) {
  static PerLaunch<std::map<std::string, std::weak_ptr<Clip>, std::less<>>> known;
  auto found = known->find(path);
  if (found != known->end()) {
    if (auto clip = found->second.lock()) return Sound(clip);
  }
  auto file = Resources::Find(path, {".ogg"});
  if (!file) return {};
  auto clip = std::make_shared<Clip>();
  clip->name = path.substr(path.rfind('/') + 1);
  clip->seconds = LengthOf(file->bytes);
  clip->bytes = std::move(file->bytes);
  if (clip->seconds == 0) {
    Log::Error("{} is no sound", file->name);
    return {};
  }
  (*known)[std::string(path)] = clip;
  return Sound(clip);
}

const std::string& Sound::Name() const {
  static const std::string none;
  return clip ? clip->name : none;
}

float Sound::Seconds() const { return clip ? clip->seconds : 0; }

}  // namespace engine
