/*
 * Holds the level's latest earnings and hands winnings the whole new total each time, not the
 * difference.
 */
#include "minigames/objects/LevelResult.h"

using namespace engine;

namespace vym {

void LevelResult::End(const std::vector<Price>& earned, const Action& moveOn) {
  // An empty list ends here too, and hasMovedOn stays false, so a later end with earnings can
  // still move on.
  if (std::ranges::all_of(earned, [](const Price& prize) { return prize.amount == 0; })) return;
  if (!std::exchange(hasMovedOn, true)) moveOn();
  paid = earned;
  winnings.Raise(paid);
}

void LevelResult::Double() {
  paid = Twice();
  winnings.Raise(paid);
}

std::vector<Price> LevelResult::Twice() const {
  std::vector<Price> twice = paid;
  for (Price& prize : twice) prize.amount *= 2;
  return twice;
}

int LevelResult::Amount(Reward::Type currency) const {
  auto found = std::ranges::find(paid, currency, &Price::currency);
  return found == paid.end() ? 0 : found->amount;
}

}  // namespace vym
