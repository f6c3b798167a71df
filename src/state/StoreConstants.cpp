/*
 * Keeps the balances of coins, diamonds and moves. Earn and Pay find the currency's row through
 * PurseOf, update the share and the lifetime coin totals, and leave the balance to Set, which
 * writes it and then raises the events. Listeners therefore already see the new share, totals and
 * balance.
 */
#include "state/StoreConstants.h"

#include "rewards/pet/PrizePetManager.h"
#include "state/GameConstants.h"
#include "ui/SoundManager.h"

namespace vym {

using Type = Reward::Type;

const StoreConstants::Purse& StoreConstants::PurseOf(Type currency) {
  // Built once; the rows refer to the live balances, so they never go stale. Moves have no shares,
  // hence the null pointers that Earn and Pay test for.
  static const Purse purses[] = {
      {Type::COIN, totalCoins, &earnedCoins, &boughtCoins, OnCoinsUpdated},
      {Type::DIAMOND, totalDiamonds, &earnedDiamonds, &boughtDiamonds, OnDiamondsUpdate},
      {Type::MOVE, totalMoves, nullptr, nullptr, OnMovesUpdated},
  };
  auto found = std::ranges::find(purses, currency, &Purse::currency);
  if (found == std::end(purses)) throw std::invalid_argument("there is no balance of this currency");
  return *found;
}

// Adds in 64 bits and caps the result, so 2147483647 plus 5 stays 2147483647 instead of
// overflowing.
static int Sum(int64_t count, int more) {
  return int(std::min<int64_t>(count + more, std::numeric_limits<int>::max()));
}

void StoreConstants::Earn(const Price& reward, Share share) {
  if (reward.amount <= 0) return;
  const Purse& purse = PurseOf(reward.currency);
  if (const Balance* from = share == Share::Bought ? purse.bought : purse.earned) {
    from->saved = Sum(*from, reward.amount);
  }
  // Bought coins are left out of this total.
  if (reward.currency == Type::COIN && share == Share::Earned) {
    GameConstants::TotalCoinsEarned = Sum(GameConstants::TotalCoinsEarned, reward.amount);
  }
  Set(purse, Sum(purse.balance, reward.amount));
}

// What was bought pays when it holds most of the price.
std::optional<Share> StoreConstants::Pay(const Price& price) {
  if (price.amount < 0 || !Covers(price)) return std::nullopt;
  const Purse& purse = PurseOf(price.currency);
  // For a price of 100, 90 bought coins are enough (80 <= 90); that share then drops to -10, while
  // the balance stays at 0 or more.
  Share share = purse.bought && price.amount * 0.8 <= *purse.bought ? Share::Bought : Share::Earned;
  // A free choice still names a share, but raises no event and plays no sound.
  if (price.amount == 0) return share;
  if (const Balance* from = share == Share::Bought ? purse.bought : purse.earned) {
    from->saved = *from - price.amount;
  }
  if (price.currency == Type::COIN) {
    GameConstants::TotalCoinsSpent = Sum(GameConstants::TotalCoinsSpent, price.amount);
  }
  Set(purse, *purse.balance - price.amount);
  SoundManager::Play("Coin");
  return share;
}

void StoreConstants::Set(const Purse& purse, int amount) {
  purse.balance.saved = amount;
  purse.changed->Raise();
  if (purse.currency != Type::MOVE) return;
  // At zero the timer values stay untouched for the listeners; any other amount of moves, even
  // after paying, stops the wait.
  if (amount == 0) return OnMovesFinished->Raise();
  GameConstants::movesTimerStart = false;
  GameConstants::MoveStartTime = engine::DateTime::Max();
}

// A story without a pet keeps the jar of the last one that had one.
void StoreConstants::UpdatePetName() {
  const PrizePetData* pet = PrizePetManager::GetPetForStory(GameConstants::currentStoryNumber);
  // ProgressiveCoins picks the jar by this text, underscore included.
  if (pet) petName = "_" + pet->petName;
}

}  // namespace vym
