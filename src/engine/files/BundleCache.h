#pragma once

#include <cstdint>
#include <string>

namespace engine {

// Downloaded bundles, kept on this device by the last part of their address and a version.
class BundleCache {
 public:
  // "story_3bundle" out of "https://host/v2/story_3bundle?x=1".
  static std::string NameOf(const std::string& address);
  static bool IsCached(const std::string& address, int64_t version);
  // All versions of a name, or only one. Bundles that are loaded stay whole.
  static void Clear(const std::string& name);
  static void Clear(const std::string& name, int64_t version);

  // Where it lies or would lie; empty for a name that cannot be one.
  static std::string PathOf(const std::string& name, int64_t version);
};

}  // namespace engine
