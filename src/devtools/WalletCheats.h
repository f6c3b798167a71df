#pragma once

#include "engine/tree/Component.h"
#include "state/StoreConstants.h"

namespace vym {

// Changes balances and fills the save, for the console and the cheat panel. Amounts come as they were typed;
// what is no whole number changes nothing.
class WalletCheats : public engine::Component {
 public:
  static void Describe(engine::Description<WalletCheats, engine::Component>& it);

  void AddCoins(std::string number) { Add(number, Reward::Type::COIN); }
  void RemoveCoins(std::string number) { Remove(number, Reward::Type::COIN); }
  void ZeroCoins() { Zero(Reward::Type::COIN); }
  void AddMoves(std::string number) { Add(number, Reward::Type::MOVE); }
  void RemoveMoves(std::string number) { Remove(number, Reward::Type::MOVE); }
  void ZeroMoves() { Zero(Reward::Type::MOVE); }
  void AddDiamonds(std::string number) { Add(number, Reward::Type::DIAMOND); }
  void RemoveDiamonds(std::string number) { Remove(number, Reward::Type::DIAMOND); }
  void ZeroDiamonds() { Zero(Reward::Type::DIAMOND); }

  // So many values without a meaning, to try out large saves.
  void Addkeys(std::string count);
  static size_t KeyCount();

 protected:
  // What shows a balance or the number of keys shows it anew.
  virtual void Changed() {}

 private:
  void Add(const std::string& number, Reward::Type currency);
  // More coins or moves than there are stay where they are; diamonds end at nothing.
  void Remove(const std::string& number, Reward::Type currency);
  void Zero(Reward::Type currency);
};

}  // namespace vym
