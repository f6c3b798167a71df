#include "rewards/Winnings.h"

#include "economy/wallet/CurrencyCounter.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"

namespace vym {

void Winnings::Win(std::vector<Price> won, const engine::Action& save) {
  Land();
  prizes = std::move(won);
  doubled = false;
  Book(prizes);
  save ? save() : GameData::Save(true);
}

void Winnings::Double(int times) {
  if (std::exchange(doubled, true)) return;
  std::vector<Price> better = prizes;
  for (Price& prize : better) prize.amount *= times;
  Raise(better);
}

void Winnings::Raise(const std::vector<Price>& better) {
  std::vector<Price> more = better;
  for (Price& prize : more) {
    auto had = std::ranges::find(prizes, prize.currency, &Price::currency);
    if (had != prizes.end()) prize.amount -= had->amount;
  }
  prizes = better;
  Book(more);
  GameData::Save(true);
}

void Winnings::Book(const std::vector<Price>& more) {
  for (const Price& prize : more) {
    if (prize.amount <= 0) continue;
    CurrencyCounter::HoldBack(prize);
    flying.push_back(prize);
    StoreConstants::Earn(prize);
  }
}

void Winnings::Land() {
  for (const Price& prize : std::exchange(flying, {})) CurrencyCounter::LetGo(prize);
}

}  // namespace vym
