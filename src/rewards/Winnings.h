#pragma once

#include <vector>

#include "engine/tree/Action.h"
#include "state/Price.h"

namespace vym {

// What a screen has brought the player. It is in the wallet and on the disk from the moment that it is won,
// whatever becomes of the screen; the counters leave it out until it flies to them:
//   winnings.Win({{150, Reward::Type::COIN}});   // the wheel rests
//   if (result == AdResult::Rewarded) winnings.Double();
//   winnings.Land();                             // with the flight, and in any case in Disabled()
class Winnings {
 public:
  Winnings() = default;
  Winnings(Winnings&&) = default;
  Winnings& operator=(Winnings&&) = default;
  ~Winnings() { Land(); }  // a screen that was hidden when it won, and ended so

  // What belongs into the same save, like the time of the claim, is written before; whoever has more to do
  // around that save gives their own.
  void Win(std::vector<Price> prizes, const engine::Action& save = {});
  // The same once more, once; some videos are worth more than double.
  void Double(int times = 2);
  // These in their place: pays what they have more.
  void Raise(const std::vector<Price>& better);
  // The counters add up what has not landed yet.
  void Land();

  bool IsDoubled() const { return doubled; }
  // What has not landed yet.
  const std::vector<Price>& Flying() const { return flying; }

 private:
  void Book(const std::vector<Price>& more);

  std::vector<Price> prizes, flying;
  bool doubled = false;
};

}  // namespace vym
