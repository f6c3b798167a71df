#include "core/StoreConstants.h"

#include "core/GameConstants.h"

using namespace engine;

namespace vym {

// A balance that is already below 0 is damaged: it is repaired on purpose, not by the next reward.
static bool IsCurrencyInRange(int current, int next) { return current >= 0 && next >= 0; }

void StoreConstants::SetCoins(const Synced<int>& saved, const int& balance) {
  if (!IsCurrencyInRange(saved, balance)) return;
  saved.Write(balance);
  OnCoinsUpdated->Raise();
}

void StoreConstants::SetDiamonds(const Synced<int>& saved, const int& balance) {
  saved.Write(balance);
  OnDiamondsUpdate->Raise();
}

void StoreConstants::SetMoves(const Synced<int>& saved, const int& balance) {
  if (!IsCurrencyInRange(saved, balance)) return;
  saved.Write(balance);
  OnMovesUpdated->Raise();
  if (balance > 0) {
    GameConstants::movesTimerStart = false;
    GameConstants::MoveStartTime = DateTime::Max();
  } else if (isFirstTimeZeroMoves) {
    OnMovesFinished->Raise();
  }
  isFirstTimeZeroMoves = true;
}

void StoreConstants::TakeSessionShares() {
  LocalBoughtCoins = *boughtCoins;
  LocalEarnedCoins = *earnedCoins;
  LocalBoughtDiamonds = *boughtDiamonds;
  LocalEarnedDiamonds = *earnedDiamonds;
}

}  // namespace vym
