#pragma once

#include "engine/text/DateTime.h"
#include "rewards/RewardSystem.h"

namespace vym {

// A game or an offer of the rewards hub. Most rest for a while after each prize.
class RewardGame {
 public:
  using Type = RewardSystem::RewardModuleType;
  // None for what the hub does not list.
  static const RewardGame* Of(Type type);
  static const RewardGame& SpinWheel() { return *Of(Type::SPIN_WHEEL); }
  static const RewardGame& ScratchCard() { return *Of(Type::SCRATCH_CARD); }
  // Wheel or scratch card can be played, or the gift for chapters waits.
  static bool RewardsAvailable();

  const Type type;
  const char* const popup;     // in UI/Popups. While it is not there, the game is nowhere to be seen
  const char* const minigame;  // as events name it
  const char* const banner;    // and as notices of a missing network name the way to it
  const char* const data;      // its asset: what it brings, and how long it rests

  // Its videos, and the ad before the way on.
  struct Ads {
    const char *skip = "", *twice = "", *again = "", *next = "";
  };
  const Ads ads;
  // Where it keeps when it was last played; none: it never rests.
  engine::DateTime (*const lastClaim)() = nullptr;
  void (*const setLastClaim)(const std::string& milliseconds) = nullptr;
  const bool restsInHub = true;     // else only its own popup makes the player wait
  const bool needsNetwork = false;  // to be played
  const int story = 0;              // that it is, in place of a popup

  bool IsThere() const;
  // The name of its type: "spin_wheel".
  std::string Name() const;
  const RewardCollectionData& Data() const;
  // What can be won: the first reward of each of its sets.
  std::vector<Reward> Prizes() const;

  // What it has paid last in this run.
  Price& LastPrize() const;
  // One of its videos was seen to its end. Those that bring nothing themselves tell what the last prize was.
  void TellVideo(const std::string& placement, Reward::Type brings, int level = 0) const;

  bool IsReady() const;
  engine::DateTime ReadyAt() const;
  // From now on. The next save of the game keeps it.
  void Rest() const;
  void EndRest() const;
};

}  // namespace vym
