#include "rewards/Winnings.h"

#include "economy/wallet/CurrencyCounter.h"
#include "economy/wallet/StoreConstants.h"
#include "start/GameManager.h"

namespace vym {

void Winnings::Win(std::vector<Price> won, const engine::Action& save) {
  Land();
  prizes = std::move(won);
  doubled = false;
  Book(1);
  save ? save() : GameManager::Save(true);
}

void Winnings::Double(int times) {
  if (std::exchange(doubled, true)) return;
  Book(times - 1);
  GameManager::Save(true);
}

void Winnings::Book(int times) {
  for (Price prize : prizes) {
    prize.amount *= times;
    CurrencyCounter::HoldBack(prize);
    flying.push_back(prize);
    StoreConstants::Earn(prize);
  }
}

void Winnings::Land() {
  for (const Price& prize : std::exchange(flying, {})) CurrencyCounter::LetGo(prize);
}

}  // namespace vym
