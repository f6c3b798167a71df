#pragma once

#include <optional>

namespace vym {

// What lies above a chapter for a while, like the store, brings the music of home with it; the story's comes
// back afterwards. Outside chapters nothing changes.
class HomeMusic {
 public:
  void Begin();
  void End();

 private:
  std::optional<float> storyVolume;
};

}  // namespace vym
