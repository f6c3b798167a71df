#pragma once

#include "state/Price.h"

namespace vym {

struct Place;

// A chapter is paid for with moves, once: when it is unlocked.
class ChapterPrice {
 public:
  static Price Of(const Place& chapter);  // nothing for an unlocked one
  static bool CanPay(const Place& chapter);
  static void Pay(const Place& chapter);
  // Before the first chapter of a story, once: whoever has few moves left gets the starting amount again.
  static void AwardMoves(int story);
};

}  // namespace vym
