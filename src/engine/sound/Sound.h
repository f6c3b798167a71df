#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

class ResourceSource;
class SoundStream;

// A piece of music or a sound, or none. Copies are cheap and are the same sound. Its length is known at once;
// it is read by another thread when it is played.
class Sound {
 public:
  Sound() = default;
  // From the app's resources: "GameMusic/Evening". None when there is no such sound.
  static Sound FromPath(std::string_view path);

  explicit operator bool() const { return clip != nullptr; }
  bool operator==(const Sound& other) const = default;

  // The last part of its path.
  const std::string& Name() const;
  float Seconds() const;

 private:
  friend class Voice;
  struct Clip {
    std::string name, file;
    std::shared_ptr<ResourceSource> source;
    float seconds = 0;
  };
  explicit Sound(std::shared_ptr<Clip> clip) : clip(std::move(clip)) {}
  // On any thread. Throws what is wrong with it.
  std::unique_ptr<SoundStream> Open(bool loop) const;

  std::shared_ptr<Clip> clip;
};

}  // namespace engine
