#pragma once

#include <map>

#include "engine/app/PerLaunch.h"
#include "engine/motion/Tween.h"
#include "engine/text/Label.h"
#include "engine/tree/Component.h"
#include "state/StoreConstants.h"

namespace vym {

// Shows a balance of the wallet in the label below. Rewards that fly to it make it pulse and are added up as
// they arrive; what is spent is gone at once.
class CurrencyCounter : public engine::Component {
 public:
  static void Describe(engine::Description<CurrencyCounter, engine::Component>& it);

  // Where rewards of this currency fly to: the newest counter on the screen.
  static CurrencyCounter* Newest(Reward::Type currency);

  // A piece of a reward has landed.
  static void Highlight(Reward::Type currency);
  // All of it.
  void PlayBlastAnim();

  // What has been paid but is still to fly: the counters leave it out until it is let go (rewards/Winnings).
  static void HoldBack(const Price& reward);
  static void LetGo(const Price& reward);

 protected:
  CurrencyCounter(Reward::Type currency, StoreConstants::Changed& changed)
      : currency(currency), changed(changed) {}
  void Enabled() override;
  void Disabled() override;
  virtual void UpdateValue() { ShowBalance(); }
  void ShowBalance();

 private:
  static std::vector<CurrencyCounter*> Of(Reward::Type currency);
  void Write(int amount);
  int Landed() const;

  static inline engine::PerLaunch<std::map<Reward::Type, int>> heldBack;
  const Reward::Type currency;
  StoreConstants::Changed& changed;
  int written = 0, target = 0;
  engine::Tween counting;
};

class UpdateCoins : public CurrencyCounter {
 public:
  static void Describe(engine::Description<UpdateCoins, CurrencyCounter>& it);
  UpdateCoins() : CurrencyCounter(Reward::Type::COIN, StoreConstants::OnCoinsUpdated) {}

 protected:
  void UpdateValue() override;
};

class UpdateDiamonds : public CurrencyCounter {
 public:
  static void Describe(engine::Description<UpdateDiamonds, CurrencyCounter>& it);
  UpdateDiamonds() : CurrencyCounter(Reward::Type::DIAMOND, StoreConstants::OnDiamondsUpdate) {}

 protected:
  void UpdateValue() override;
};

class UpdateMoves : public CurrencyCounter {
 public:
  static void Describe(engine::Description<UpdateMoves, CurrencyCounter>& it);
  UpdateMoves() : CurrencyCounter(Reward::Type::MOVE, StoreConstants::OnMovesUpdated) {}
};

}  // namespace vym
