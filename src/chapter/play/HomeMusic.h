#pragma once

namespace vym {

// What lies above a chapter for a while, like the store, brings the music of home with it; when the last of
// them is gone the story's comes back. Outside chapters nothing changes.
class HomeMusic {
 public:
  void Begin();
  void End();

 private:
  bool isOn = false;
};

}  // namespace vym
