#include "rewards/Winnings.h"

#include "economy/wallet/CurrencyCounter.h"
#include "economy/wallet/StoreConstants.h"
#include "start/GameManager.h"

namespace vym {

void Winnings::Win(std::vector<Price> won) {
  Land();
  prizes = std::move(won);
  doubled = false;
  Book();
}

void Winnings::Double() {
  if (!std::exchange(doubled, true)) Book();
}

void Winnings::Book() {
  for (const Price& prize : prizes) {
    CurrencyCounter::HoldBack(prize);
    flying.push_back(prize);
    StoreConstants::Earn(prize);
  }
  GameManager::Save(true);
}

void Winnings::Land() {
  for (const Price& prize : std::exchange(flying, {})) CurrencyCounter::LetGo(prize);
}

}  // namespace vym
