#pragma once

#include <string>

#include "engine/tree/Action.h"

namespace vym {

// Recommends two stories, the next ones of a list that goes round: first those that the player has not begun.
class StoryRecomendationHelper {
 public:
  // False when there is nothing to recommend. onClose: only when the player chose none.
  static bool HandleStoryRecomendation(const std::string& source, engine::Action onClose);
};

}  // namespace vym
