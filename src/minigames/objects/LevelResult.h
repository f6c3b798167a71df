#pragma once

#include "rewards/Winnings.h"

namespace vym {

// What a level of a game has brought the player, one for each level that is begun. It is paid when the level
// is decided, whatever becomes of the screen; the counters wait until it flies there:
//   result.End({{found * 10, Reward::Type::COIN}}, {this, &Game::MoveOn});
//   if (video == AdResult::Rewarded) result.Double();
//   result.Land();                             // with the flight, and in any case in Disabled()
// A life that is bought lets the level go on: its next end pays only what was found since.
class LevelResult {
 public:
  // Earned: with all that the level has brought so far. moveOn steps to the next level, once, in the same
  // save; who has found nothing stays.
  void End(const std::vector<Price>& earned, const engine::Action& moveOn);
  void Double();
  void Land() { winnings.Land(); }

  const std::vector<Price>& Paid() const { return paid; }
  // What a video makes of it.
  std::vector<Price> Twice() const;
  int Amount(Reward::Type currency) const;

 private:
  std::vector<Price> paid;
  Winnings winnings;
  bool hasMovedOn = false;
};

}  // namespace vym
