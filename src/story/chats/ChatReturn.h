#pragma once

#include <string>
#include <vector>

#include "flow/CatchUp.h"

namespace vym {

// The way back into a chat that was left. The chapter begins at its start and hurries through what was read:
// long ago is passed over, the last lines are there again at once, the answers of before are given in their
// order. The first thing that is new ends it.
class ChatReturn {
 public:
  // With each chapter; only a chat that was left has a way back.
  static void Begin();
  static void End();
  static bool IsOn() { return flow::CatchUp::isOn; }

  enum class Line { New, Recent, LongAgo };
  static Line Meet(const std::string& lineId);
  // Whether the player gave this answer when the story asked at this place. What it did not ask then, as a
  // newer version does, waits for them.
  static bool GivesAgain(const std::string& answerId, const std::vector<std::string>& asked);

  // A chat passes its save points anew each time. True when the history has this one already.
  static bool PassSavePoint();
  // Forgets what was read after the latest save point of the history.
  static void GoBack();
};

}  // namespace vym
