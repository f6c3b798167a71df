#pragma once

#include "minigames/levels/AssetBundleManager.h"
#include "rewards/hub/RewardGame.h"
#include "state/Saved.h"

namespace vym {

// The games in which one looks for something: hidden objects, odd man out, spot the difference. They are
// played alike, with three lives, hints, a skip and a result for each level. What they differ in stands here,
// a line for each.
struct ObjectGame {
  using Type = RewardGame::Type;
  static const ObjectGame& Of(Type type);
  // The levels of all of them that are not here yet, in the background.
  static void FetchLevels();

  const Type type;
  const char* const popups;  // how the names of its popups begin: "STD" in "STDLosePopup"
  const char* const keys;    // and those of its tutorials in the device's store
  const char* const source;  // and how they begin for the buttons of a result
  const char* const name;    // as notices of a missing network know it
  AssetBundleManager& (*const levels)();
  const Synced<int>& currentLevel;  // from 0
  const Synced<bool>& freeSkip;     // one for each player

  const int coins;        // for each find
  const int diamondFrom;  // so many finds bring a diamond, too; 0: none do
  const int mostHints;    // in a level; 0: any number
  // A guest explains its hints before it gives one, shows what a result has brought before one leaves, and
  // has its own words in events.
  const bool isGuest;

  // Its ads. Those between two screens come when the last one is long enough ago.
  struct Ads {
    const char *hint, *skip, *life, *twiceWon, *twiceLost, *nextWon, *nextLost, *leaveWon, *leaveLost,
        *restart, *abandon;
  };
  const Ads ads;
  bool (*const isTimeForHint)();
  bool (*const isTimeForSkip)();

  // In the rewards hub.
  const RewardGame& InHub() const { return *RewardGame::Of(type); }
  std::vector<Price> Earned(int found) const;
  void MoveOnFrom(int level) const { currentLevel = levels().After(level); }
};

}  // namespace vym
