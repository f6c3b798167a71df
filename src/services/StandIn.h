#pragma once

#include <functional>
#include <string>
#include <vector>

namespace services {

enum class Outcome { Success, Failed, Cancelled };

// The world outside, as it is on this machine: each service does its job here, or says that it cannot. The
// setting "service.NAME" tells how well, in any of these words:
//   fail, cancel (somebody changes their mind), never, and the seconds until the answer, "fail 60".
// Those of "ads" stand in AdNetwork.
class StandIn {
 public:
  static inline const std::vector<std::string> names{
      "ads",     "backend", "cloud",  "consent", "facebook.com", "games", "google.com",
      "network", "push",    "remote", "review",  "signin",       "time"};

  // How a request of now would end.
  static Outcome Now(const std::string& service);
  // Does the work when the answer is due, in the next frame at the earliest.
  static void Answer(const std::string& service, std::function<void(Outcome)> work);
  // The same for services that have their own words.
  static void After(double seconds, std::function<void()> work);
};

}  // namespace services
