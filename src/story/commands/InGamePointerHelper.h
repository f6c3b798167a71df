#pragma once

namespace vym {

// What the player's finger is on while a story plays.
class InGamePointerHelper {
 public:
  static bool IsPointerOverUIObject();
  // The controls around the chapter: a tap there is not meant for the story.
  static bool isPointerOverPauseItems();
};

}  // namespace vym
