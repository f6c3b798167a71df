#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/files/Record.h"
#include "engine/tree/Event.h"

namespace services {

// Values that the publisher can change without a new version of the game. What was fetched counts once it is
// activated, and stays in force until the next time, also over launches.
//
// Here they come from one JSON file, a text or any other value for each key; it is watched for changes. The
// setting "remoteValues" names it.
class RemoteValues {
 public:
  // Asks for new values unless those at hand are younger than this; the answer comes whether it went well or
  // not.
  static void Fetch(int cacheSeconds, engine::Action ended);
  static bool LastFetchSucceeded() { return state->succeeded; }
  // In force from the next frame on.
  static void Activate();
  // The empty text for a key that nobody set.
  static std::string Text(const std::string& key);
  static std::vector<std::string> Keys();  // in order

  // Told that newer values can be fetched, or an error number.
  static inline engine::PerLaunch<engine::Event<int>> OnUpdated;
  // Looks whether the file has changed; the app's main loop asks now and then.
  static void Watch();

 private:
  struct State {
    bool succeeded = false, read = false;
    std::string fetched, active;  // whole files
    engine::Json values = engine::Json::object();
    double fetchedAt = -1e9;
    int64_t seen = 0;
  };
  static inline engine::PerLaunch<State> state;
  static std::string File();
  static void ReadKept();
};

}  // namespace services
