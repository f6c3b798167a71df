#pragma once

#include "accounts/SaveGame.h"

namespace vym {

// How far a player is: the balances, and where each story stands. When two devices of one player have both
// gone on, only the player can say whose counts. All else is put together, key by key.
class Headway {
 public:
  // As a text: two saves with the same one are equally far.
  static std::string Of(const SaveGame::Record& progress);

  // Who has gone on since the cloud had what "known" remembers of it: this device, others, or both.
  enum class Side { Here, There, Both };
  static Side WhoWentOn(const SaveGame::Record& known, const SaveGame::Record& here,
                        const SaveGame::Record& there);
  // The value belongs to it.
  static bool Counts(const std::string& key);
  // Adds what was changed here: when only others have gone on, all but how far one is.
  static void Join(GameSaveData& there, GameSaveData here, Side side);
};

}  // namespace vym
