#include "devtools/WalletCheats.h"

#include "engine/app/Random.h"
#include "engine/template/Describe.h"
#include "engine/text/Numbers.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"

using namespace engine;

namespace vym {

void WalletCheats::Describe(Description<WalletCheats, Component>& it) {
  it.Operations(OPERATION(AddCoins), OPERATION(RemoveCoins), OPERATION(ZeroCoins), OPERATION(AddMoves),
                OPERATION(RemoveMoves), OPERATION(ZeroMoves), OPERATION(AddDiamonds),
                OPERATION(RemoveDiamonds), OPERATION(ZeroDiamonds), OPERATION(Addkeys));
}

void WalletCheats::Add(const std::string& number, Reward::Type currency) {
  if (auto amount = Numbers::ParseInt(number); amount && *amount > 0) {
    StoreConstants::Earn({*amount, currency});
    Changed();
  }
}

void WalletCheats::Remove(const std::string& number, Reward::Type currency) {
  auto amount = Numbers::ParseInt(number);
  if (!amount || *amount <= 0) return;
  int balance = StoreConstants::BalanceOf(currency);
  if (*amount > balance && currency != Reward::Type::DIAMOND) return;
  StoreConstants::Pay({std::min(*amount, balance), currency});
  Changed();
}

void WalletCheats::Zero(Reward::Type currency) {
  StoreConstants::Pay({StoreConstants::BalanceOf(currency), currency});
  Changed();
}

void WalletCheats::Addkeys(std::string count) {
  auto keys = Numbers::ParseInt(count);
  if (!keys) return;
  constexpr int largest = std::numeric_limits<int>::max();
  for (int i = 0; i < *keys; ++i) {
    In(Store::Synced).SetInt(fmt::format("tempKey_{}", Random::Range(0, largest)), Random::Range(0, largest));
  }
  GameData::Save(true);
  Changed();
}

size_t WalletCheats::KeyCount() { return GameData::progressionData->gameSaveData->Values().size(); }

}  // namespace vym
