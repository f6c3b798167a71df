#pragma once

#include <memory>
#include <span>
#include <string>

struct OggVorbis_File;

namespace engine {

// An Ogg file that is unpacked while it is heard, so that a long piece takes no more room than a short one.
class SoundStream {
 public:
  static constexpr int rate = 44100;

  // Throws what is wrong with it.
  SoundStream(std::string bytes, bool loop);
  ~SoundStream();
  SoundStream(const SoundStream&) = delete;

  // Left, right, left ... A loop's first sample follows its last one. How many there were: fewer at its end.
  size_t Read(std::span<float> samples);

 private:
  std::string bytes;
  size_t at = 0;
  bool loop;
  std::unique_ptr<OggVorbis_File> file;
};

}  // namespace engine
