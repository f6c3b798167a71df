#include "economy/wallet/StoreConstants.h"

#include "rewards/gifts/PrizePetManager.h"
#include "state/GameConstants.h"

namespace vym {

void StoreConstants::SetCoins(const Synced<int>& saved, const int& coins) {
  if (!IsCurrencyInRange(saved, coins)) return;
  saved.Write(coins);
  OnCoinsUpdated->Raise();
}

void StoreConstants::SetDiamonds(const Synced<int>& saved, const int& diamonds) {
  saved.Write(diamonds);
  OnDiamondsUpdate->Raise();
}

void StoreConstants::SetMoves(const Synced<int>& saved, const int& moves) {
  if (!IsCurrencyInRange(saved, moves)) return;
  saved.Write(moves);
  OnMovesUpdated->Raise();
  if (moves > 0) {
    GameConstants::movesTimerStart = false;
    GameConstants::MoveStartTime = engine::DateTime::Max();
  } else if (isFirstTimeZeroMoves) {
    OnMovesFinished->Raise();
  }
  isFirstTimeZeroMoves = true;
}

// A story without a pet keeps the jar of the last one that had one.
void StoreConstants::UpdatePetName() {
  PrizePetManager* pets = *PrizePetManager::Instance;
  const PrizePetData* pet = pets ? pets->GetPetForStory(GameConstants::currentStoryNumber) : nullptr;
  if (pet) petName = "_" + pet->petName;
}

void StoreConstants::BeginSession() {
  LocalBoughtCoins = *boughtCoins;
  LocalEarnedCoins = *earnedCoins;
  LocalBoughtDiamonds = *boughtDiamonds;
  LocalEarnedDiamonds = *earnedDiamonds;
}

}  // namespace vym
