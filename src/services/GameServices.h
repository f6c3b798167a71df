#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/tree/Action.h"
#include "services/StandIn.h"

namespace services {

// The device's own game services: a player, achievements and saved games. Here they know one player, who is
// signed out until somebody asks for them; the setting "gamesSignedIn" has them signed in from the start.
class GameServices {
 public:
  using Answered = engine::ActionWith<Outcome>;

  static void SignInSilently(Answered done);
  static void SignIn(Answered done);
  static bool IsSignedIn();
  // Proves to the publisher's accounts who is playing; empty when it cannot.
  static void RequestServerAccess(engine::ActionWith<std::string> done);

  // In the order in which they were earned.
  static const std::vector<std::string>& Achievements();
  // What is earned before anybody has signed in is theirs when they do.
  static void UnlockAchievement(const std::string& id, engine::ActionWith<bool> done);

  // None when there is no such saved game.
  static void ReadSavedGame(const std::string& name,
                            engine::ActionWith<Outcome, std::optional<std::string>> done);
  // The text is made when it is needed, on another thread.
  static void WriteSavedGame(const std::string& name, std::function<std::string()> makeText,
                             const std::string& description, double secondsPlayed);
  static void DeleteSavedGame(const std::string& name, Answered done);
};

}  // namespace services
