#include "services/GameServices.h"

#include "engine/app/Contains.h"
#include "engine/app/PerLaunch.h"
#include "engine/app/Settings.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Record.h"
#include "services/Identifier.h"

using namespace engine;

namespace services {

namespace {
constexpr const char* playerFile = "games/player.json";

struct Player {
  bool signedIn = false;
  std::vector<std::string> achievements;
  RECORD(signedIn, achievements)
};

struct SavedGame {
  std::string description, text;
  double secondsPlayed = 0;
  RECORD(description, secondsPlayed, text)
};

Player& ThePlayer() {
  static PerLaunch<std::optional<Player>> known;
  // Text that doesn't parse gives a new player: signed out, with no achievements.
  if (!*known) known = ParseRecord<Player>(DataFiles::Read(playerFile).text).value_or(Player());
  return **known;
}
void KeepPlayer() { DataFiles::Write(playerFile, WriteRecord(ThePlayer())); }

std::string FileOf(const std::string& savedGame) {
  return "games/" + DataFiles::SafeName(savedGame).value_or("unnamed") + ".json";
}

// Does the work when the player is signed in and the service answers well.
template <class Work>
void Ask(Work work) {
  StandIn::Answer("games", [work](Outcome outcome) {
    // Only a Success is turned into Failed; other outcomes pass unchanged. The sign-in is looked
    // at when the answer comes, not when the request is made.
    work(outcome == Outcome::Success && !GameServices::IsSignedIn() ? Outcome::Failed : outcome);
  });
}
}  // namespace

// The setting outweighs the record: while it is on, a SignIn that fails still leaves the player
// signed in.
bool GameServices::IsSignedIn() { return Settings::Flag("gamesSignedIn") || ThePlayer().signedIn; }

// Changes nothing: done is itself the work and simply gets the outcome.
void GameServices::SignInSilently(Answered done) { Ask(done); }

void GameServices::SignIn(Answered done) {
  // Not through Ask, which would fail everybody who is still signed out.
  StandIn::Answer("games", [done](Outcome outcome) {
    Player& player = ThePlayer();
    // An outcome other than Success also signs out a player who was signed in, and that is saved.
    player.signedIn = outcome == Outcome::Success;
    KeepPlayer();
    done(outcome);
  });
}

void GameServices::RequestServerAccess(ActionWith<std::string> done) {
  Ask([done](Outcome outcome) { done(outcome == Outcome::Success ? NewIdentifier() : ""); });
}

// This is the live list: an achievement unlocked later appears in it and can invalidate iterators
// into it.
const std::vector<std::string>& GameServices::Achievements() { return ThePlayer().achievements; }

void GameServices::UnlockAchievement(const std::string& id, ActionWith<bool> done) {
  // Not through Ask, so that it also works while signed out.
  StandIn::Answer("games", [id, done](Outcome outcome) {
    Player& player = ThePlayer();
    bool isNew = !Contains(player.achievements, id);
    if (outcome == Outcome::Success && isNew) {
      player.achievements.push_back(id);
      KeepPlayer();
    }
    // One that was unlocked before answers true as well, though it is neither listed twice nor
    // saved again.
    done(outcome == Outcome::Success);
  });
}

void GameServices::ReadSavedGame(const std::string& name,
                                 ActionWith<Outcome, std::optional<std::string>> done) {
  Ask([name, done](Outcome outcome) {
    if (outcome != Outcome::Success) return done(outcome, std::nullopt);
    auto file = DataFiles::Read(FileOf(name));
    auto game = ParseRecord<SavedGame>(file.text);
    // Tells a damaged game from an absent one. No file gives Success without a text; a file that
    // doesn't parse gives Failed, so that the caller doesn't take it for a fresh start.
    bool isUnreadable = file.answer != DataFiles::Answer::NotThere && !game;
    done(isUnreadable ? Outcome::Failed : Outcome::Success, game ? std::optional(game->text) : std::nullopt);
  });
}

void GameServices::WriteSavedGame(const std::string& name, std::function<std::string()> makeText,
                                  const std::string& description, double secondsPlayed) {
  Ask([=](Outcome outcome) {
    if (outcome != Outcome::Success) return;
    // Write gets a function instead of a text. All it needs is captured by value, as this callback
    // may have ended by the time it runs; what makeText refers to has to live until then.
    DataFiles::Write(FileOf(name), [=] {
      return WriteRecord(
          SavedGame{.description = description, .text = makeText(), .secondsPlayed = secondsPlayed});
    });
  });
}

void GameServices::DeleteSavedGame(const std::string& name, Answered done) {
  Ask([name, done](Outcome outcome) {
    if (outcome == Outcome::Success) DataFiles::Delete(FileOf(name));
    done(outcome);
  });
}

}  // namespace services
