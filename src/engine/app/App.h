#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"

namespace engine {

struct LaunchOptions {
  std::string dataFolder;                   // where the game keeps its files
  std::vector<std::string> contentFolders;  // what ships with it, the last asked first
  std::string settingsFile;                 // addresses, hosts and keys
  std::string scene;                        // the first one
  bool simulated = false;                   // time moves only as Frame() says
  int64_t wallMilliseconds = 0;             // of a simulated launch
  int zoneMinutes = 0;
};

// Why a game does not begin: another one keeps its progress in that folder, or nothing can be written there.
struct FolderRefused : std::runtime_error {
  FolderRefused(const std::string& folder, bool isTaken)
      : std::runtime_error((isTaken ? "Another game is open that keeps its progress in "
                                    : "The game's progress cannot be saved in ") +
                           folder),
        folder(folder),
        isTaken(isTaken) {}
  std::string folder;
  bool isTaken;
};

// The app from launch to end; one at a time, and again in the same process.
class App {
 public:
  static void Launch(const LaunchOptions& options);
  // One frame that follows the last by this many seconds; none runs in the background.
  static void Frame(double seconds);
  // Ends it as the platform does: out of focus, paused, every node gone, every file written.
  static void End();

  // How many frames a second the window asks for.
  static inline PerLaunch<int> FramesPerSecond{60};

  static void Quit() { quitAsked = true; }
  static bool QuitAsked() { return quitAsked; }

  // What the window tells. Leaving: out of focus, then paused; coming back: resumed, then in focus.
  static void SetInBackground(bool background);
  static void SetFocus(bool focused);

  static const std::string& DataFolder() { return dataFolder; }
  static const std::string& SettingsFile() { return settingsFile; }

  // From any thread: runs on the main one at the start of a frame, in the order of completion.
  static void Post(std::function<void()> answer);

  // Told of every failure that was caught, in the next frame and whichever thread it was; for crash reports.
  static inline PerLaunch<Event<std::string>> OnFailure;

 private:
  static void RunAnswers();
  // Waits for the disk: after this the process may be ended at any moment.
  static void SaveFiles();
  static inline PerLaunch<bool> quitAsked{false}, inBackground{false}, focused{true};
  static inline PerLaunch<std::string> dataFolder, settingsFile;
};

}  // namespace engine
