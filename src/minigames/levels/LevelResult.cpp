#include "minigames/levels/LevelResult.h"

using namespace engine;

namespace vym {

static int SumOf(const std::vector<Price>& prizes, Reward::Type currency) {
  int sum = 0;
  for (const Price& prize : prizes) sum += prize.currency == currency ? prize.amount : 0;
  return sum;
}

void LevelResult::End(const std::vector<Price>& earned, const Action& moveOn) {
  std::vector<Price> due = earned;
  for (Price& prize : due) prize.amount -= SumOf(paid, prize.currency);
  std::erase_if(due, [](const Price& prize) { return prize.amount <= 0; });
  if (due.empty()) return;
  if (!std::exchange(hasMovedOn, true)) moveOn();
  paid = earned;
  once.Win(due);
}

void LevelResult::Double() {
  if (!std::exchange(doubled, true)) twice.Win(paid);
}

void LevelResult::Land() {
  once.Land();
  twice.Land();
}

int LevelResult::Amount(Reward::Type currency) const { return SumOf(paid, currency) * (doubled ? 2 : 1); }

}  // namespace vym
