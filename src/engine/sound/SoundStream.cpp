/*
 * Unpacks an Ogg Vorbis file held in memory into stereo floats, piece by piece. The constructor
 * gives the decoder callbacks that read from the bytes and keep their place, and accepts only the
 * rate and channels that the mixer can use. Read then pulls from the decoder until the caller's
 * span is full or the sound ends.
 */
#include "engine/sound/SoundStream.h"

#include <vorbis/vorbisfile.h>

#include <cstring>
#include <stdexcept>

namespace engine {

SoundStream::SoundStream(std::string given, bool loop)
    : bytes(std::move(given)), loop(loop), file(std::make_unique<OggVorbis_File>()) {
  // The callbacks get this object's address as their data, so it must not move while the file is
  // open.
  ov_callbacks memory{.read_func =
                          [](void* to, size_t size, size_t count, void* self) {
                            auto& stream = *static_cast<SoundStream*>(self);
                            size_t length = std::min(size * count, stream.bytes.size() - stream.at);
                            std::memcpy(to, stream.bytes.data() + stream.at, length);
                            stream.at += length;
                            return length / size;
                          },
                      .seek_func =
                          [](void* self, ogg_int64_t offset, int from) {
                            auto& stream = *static_cast<SoundStream*>(self);
                            auto size = ogg_int64_t(stream.bytes.size());
                            offset += from == SEEK_CUR ? ogg_int64_t(stream.at) : from == SEEK_END ? size : 0;
                            // The place stays within the bytes, so the subtraction in the read
                            // callback cannot wrap around.
                            if (offset < 0 || offset > size) return -1;
                            stream.at = size_t(offset);
                            return 0;
                          },
                      .close_func = nullptr,
                      .tell_func = [](void* self) { return long(static_cast<SoundStream*>(self)->at); }};
  if (ov_open_callbacks(this, file.get(), nullptr, 0, memory) != 0)
    throw std::runtime_error("this is no sound");
  const vorbis_info* info = ov_info(file.get(), -1);
  // A length above 0 also matters to a looping Read, which would otherwise go back to the start
  // without getting a sample.
  if (info->rate == rate && (info->channels == 1 || info->channels == 2) && ov_pcm_total(file.get(), -1) > 0)
    return;
  // The destructor does not run when the constructor throws, so the decoder is cleared here.
  ov_clear(file.get());
  throw std::runtime_error("sounds have one or two channels at 44100 Hz");
}

SoundStream::~SoundStream() { ov_clear(file.get()); }

size_t SoundStream::Read(std::span<float> samples) {
  size_t done = 0;
  while (done < samples.size()) {
    float** channels = nullptr;
    // The decoder counts per channel: room for 2048 floats asks for at most 1024. It may give
    // fewer, hence the loop.
    long count = ov_read_float(file.get(), &channels, int(samples.size() - done) / 2, nullptr);
    if (count == OV_HOLE) continue;  // a damaged page is passed over
    // A loop that was set back to its start passes with a count of 0 and reads on in the next
    // round.
    if (count < 0 || (count == 0 && (!loop || ov_pcm_seek(file.get(), 0) != 0))) break;
    const float* left = channels ? channels[0] : nullptr;
    // A single channel goes to both sides.
    const float* right = count > 0 && ov_info(file.get(), -1)->channels == 2 ? channels[1] : left;
    for (long i = 0; i < count; ++i) {
      samples[done++] = left[i];
      samples[done++] = right[i];
    }
  }
  return done;
}

}  // namespace engine
