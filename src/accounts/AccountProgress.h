#pragma once

#include "accounts/SaveGame.h"
#include "accounts/SocialManager.h"

namespace vym {

// What a player compares when they choose between two progresses.
struct DataConflict {
  int coins = 0, moves = 0, storiesStarted = 0, diamonds = 0;
  static DataConflict Of(const SaveGame::Record& record);
};

// Brings together what this device and an account know of a player: of who signs in, and of who has played on
// with another device, too. Until that is decided the device plays on as whoever it was, and the account's
// document is only read: whenever the game ends, nobody has lost anything, and home asks again.
class AccountProgress {
 public:
  // Somebody is signed in whose progress is not played here yet, or not what another device made of it.
  static bool IsUndecided();
  static bool HasGoneOnElsewhere();
  // This device plays the account's progress.
  static bool IsPlayed(const std::string& account);

  // The controller runs both. The app is in front again: another device may have been used meanwhile.
  static engine::Task LookAgain();
  static engine::Task Decide(SocialManager::Type platform, std::string source);
  // The account is left, or gone: what was played goes on here.
  static void GoOnHere();

  // Whichever side gives way is kept, for who regrets it and asks for help.
  static void KeepReplaced(const std::string& account, const GameSaveData& record);

  // Nobody's progress changes then.
  static bool IsChapterOpen();

  static int GetStoriesStarted(const SaveGame::Record& record);

 private:
  static engine::Task KeepDevice(SocialManager::Type platform, std::string source, std::string account,
                                 SaveGame::Record theirs);
  static void TakeAccount(const std::string& account, SaveGame::Record theirs);
  static void WriteOn();
  static void Play(const std::string& account);
  static void Leave(SocialManager::Type platform);
  static void Refuse(SocialManager::Type platform, const std::string& source);
};

}  // namespace vym
