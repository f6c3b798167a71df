#pragma once

namespace vym::WordConnect {

// Word connect once kept its progress in a file of its own, "save.json".
class OlderSave {
 public:
  // Puts it into the game's own save, where more is never replaced by less; then the file goes. One that
  // can't be read is set aside.
  static void MoveOver();
};

}  // namespace vym::WordConnect
