#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/tree/Node.h"

// The shipped game in a player's hands: without a window, on simulated time, for tests and scripts. What
// cannot be done is thrown as a std::runtime_error that says why.
class Game {
 public:
  // Whether the platform asks new players for their consent to ads.
  bool asksForConsent = false;
  // Whether the game asks things by itself: home's popups, the question for a rating.
  bool greets = false;

  // Without a folder the game is a new installation each time.
  explicit Game(std::string dataFolder = "");
  ~Game();

  void Launch(const std::string& scene = "_Preloader");
  void End();
  bool IsRunning() const { return isRunning; }
  void StayAway(double days);

  void Run(double seconds);
  // How long that took.
  double RunUntil(const std::function<bool()>& holds, double longest, const std::string& what);
  double WaitFor(const std::string& scene, double longest = 20);
  // From the start, by the title's button.
  void GoHome();

  // By what it says, or by its name or path.
  void Tap(const std::string& what);
  void Type(const std::string& text);
  void Back();
  // To its end, and closes it.
  void WatchAd();
  void SetNetwork(bool on);
  // What the server says from now on; of all else the built-in values hold.
  void Announce(const engine::Json& values);
  // Kept by later launches too.
  void SetScreen(engine::Vec2 size);
  void SetLanguage(const std::string& language);

  struct Seen {
    engine::Node* node;
    std::string text;  // a widget without one goes by its name
    bool canBeTapped;
  };
  // From top to bottom, and then from left to right.
  static std::vector<Seen> Look();
  static std::vector<std::string> Texts();
  static std::vector<std::string> OpenPopups();

 private:
  std::string folder;
  bool isTemporary, isRunning = false;
  int64_t wallMilliseconds = 1750000000000;
  engine::Vec2 screen{1080, 1920};
};
