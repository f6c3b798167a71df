/*
 * Finds sounds by path and takes their length from the end of the file; the whole file is read in
 * Open. Sounds of one path share a Clip while one of them lives, since the table of known clips
 * holds them weakly.
 */
#include "engine/sound/Sound.h"

#include <cstring>
#include <map>

#include "engine/app/Log.h"
#include "engine/files/Resources.h"
#include "engine/sound/SoundStream.h"

namespace engine {

namespace {

constexpr size_t largestPage = 65307;  // of an Ogg file

// The last page of an Ogg file says how many samples have passed.
float LengthOf(std::string_view bytes) {
  size_t page = bytes.rfind("OggS");
  int64_t samples = 0;
  // The mark and two more bytes come before the eight-byte count, so 14 bytes must be left from
  // the start of the page.
  if (page == bytes.npos || page + 6 + sizeof samples > bytes.size()) return 0;
  std::memcpy(&samples, bytes.data() + page + 6, sizeof samples);
  // 441000 samples give 10 s.
  return samples > 0 ? float(double(samples) / SoundStream::rate) : 0;
}

}  // namespace

Sound Sound::FromPath(std::string_view path) {
  static PerLaunch<std::map<std::string, std::weak_ptr<Clip>, std::less<>>> known;
  auto found = known->find(path);
  if (found != known->end()) {
    if (auto clip = found->second.lock()) return Sound(clip);
  }
  // An end as long as the largest page has room for the whole last page, its header included.
  auto file = Resources::FindEnd(path, ".ogg", largestPage);
  if (!file) return {};
  auto clip = std::make_shared<Clip>();
  clip->name = path.substr(path.rfind('/') + 1);
  clip->seconds = LengthOf(file->bytes);
  clip->file = file->name;
  clip->source = file->source;
  // A sound that is not empty is therefore longer than 0 s, which the fmod in
  // AudioSource::EachFrame needs.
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

std::unique_ptr<SoundStream> Sound::Open(bool loop) const {
  auto bytes = clip->source->Read(clip->file);
  return std::make_unique<SoundStream>(std::move(bytes).value_or(""), loop);
}

float Sound::Seconds() const { return clip ? clip->seconds : 0; }

}  // namespace engine
