#pragma once

#include "accounts/SaveGame.h"

namespace vym {

// What the device's game services have saved of the player, on an installation that has not read it yet.
// Until it is known, nothing is written over it. It comes back by itself to who has not begun a story.
// Everybody else is asked at home which progress is theirs, and the other one is kept.
class PlatformProgress {
 public:
  // For a new installation, before anything else of it is kept.
  static void Expect();
  static bool IsExpected();

  static void Found(const LoadedSave& saved);
  // It was found, and waits for home.
  static bool IsUndecided();
  // Goes on with "next", unless home opens again.
  static void Decide(engine::Action next);

 private:
  static void OnAnswer(engine::Action next, bool takesSaved);
  static void PutOff(engine::Action next);
  static void Keep();
  static void Take();
  static void Taken();
};

}  // namespace vym
