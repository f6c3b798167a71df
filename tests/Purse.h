#pragma once

#include "state/StoreConstants.h"

// Gives or takes what makes a balance this high.
inline void Have(const vym::Price& balance) {
  using Wallet = vym::StoreConstants;
  int missing = balance.amount - Wallet::BalanceOf(balance.currency);
  if (missing > 0) Wallet::Earn({missing, balance.currency});
  if (missing < 0) Wallet::Pay({-missing, balance.currency});
}
