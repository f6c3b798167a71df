#pragma once

#include <string>

#include "state/Price.h"

namespace vym {

// The rewards hub with its entries and games. Where the hub was opened from goes with all of them.
class RewardEvents {
 public:
  static void FreeRewardList(const std::string& action, const std::string& button_name,
                             const std::string& minigame = "", const std::string& source = "");
  // Only of the first game that a player opens on this device.
  static void FTUERewardsShown(const std::string& minigame);
  // What introduces the rewards at home.
  static void TriggerRewardsInfoPopupEvents(const std::string& action, const std::string& button);
  // What a game brings.
  static void rewards_info_popup(const std::string& action, const std::string& minigame,
                                 const std::string& source, Reward::Type currency_type);
  static void MiniGameRewards(const std::string& source);
  // "yes" when a reward waits, "no" when it is taken.
  static void TriggerRewardsRedDotEvents(const std::string& reward_available);
  static void RedDotRewards();

  // A prize was claimed, or a video has brought something. Type: the video, or "coins" and "moves".
  struct Unlocked {
    std::string action, minigame, type;
    int coins = 0, moves = 0, diamonds = 0, level = 0;
  };
  // The currency: of the prize; a video that only ends a wait brings none.
  static void RewardsUnlockItemEvents(const Unlocked& what, Reward::Type currency);
  static void RewardsUnlockItemAttemptEvents(const Unlocked& what, const std::string& currency);

  static void Minigame_gameplay_Screen(const std::string& action, const std::string& minigame,
                                       const std::string& button_name = "", const std::string& status = "");
  static void Minigame_interim_Screen(const std::string& action, const std::string& minigame,
                                      const std::string& button_name = "");
  // The love meter says more: its place, from 1, and how the last round went.
  static void Minigame_gameplay_Screen_POP(const std::string& action, const std::string& button_name,
                                           int level);
  // It can be played again; screen: where that is seen.
  static void Minigame_timer_POP(const std::string& minigame, int level, const std::string& screen);
  struct Round {
    std::string status;  // "win", "timeup"
    int coins = 0, seconds = 0, level = 0;
  };
  static void Minigame_interim_Screen_POP(const std::string& eventName, const std::string& action,
                                          const Round& round, const std::string& button_name = "");
  // The question before a round is given up, and that it was. Button: what the player wanted to leave with.
  static void Minigame_abondon_Pop_exitPopup(const std::string& action, const std::string& button_name,
                                             const Round& round);
  static void Minigame_abondon_Pop(const std::string& button_name, const Round& round);
  static void TriggerMiniGameStartEvents(const std::string& contentname, int level);

  static void TriggerPlayAndEarnEvents(const std::string& action, const std::string& source,
                                       const std::string& state, const std::string& button_name = "");
  // The button that leads to it.
  static void TriggerPlayAndEarnBadgeEvents(const std::string& action, const std::string& ads_state);
};

}  // namespace vym
