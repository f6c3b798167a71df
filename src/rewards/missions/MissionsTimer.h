#pragma once

#include <string>

namespace vym {

// The rest after a mission. That it goes on is known to all devices of a player, since when only to the one
// where it began: on another it is over at once.
class MissionsTimer {
 public:
  // The flag's key, what the keys of its start begin with, and how long it takes.
  MissionsTimer(std::string flag, std::string start, int minutes)
      : flag(std::move(flag)), start(std::move(start)), minutes(minutes) {}

  void Start() const;
  void End() const;
  bool IsRunning() const { return SecondsLeft() > 0; }
  // By the device's own clock; 0 when it is over.
  double SecondsLeft() const;
  // "hh:mm:ss", counting down to nothing.
  std::string Text() const;

 private:
  void StartNow() const;
  std::string flag, start;
  int minutes;
};

}  // namespace vym
