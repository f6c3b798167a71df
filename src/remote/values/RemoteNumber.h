#pragma once

#include "remote/values/VymRemoteConfigHelper.h"

namespace vym {

// A number that the server can set. One below the least that makes sense reads as the game's own, and so does
// none.
class RemoteNumber {
 public:
  constexpr RemoteNumber(const char* key, int otherwise, int least)
      : key(key), otherwise(otherwise), least(least) {}

  operator int() const {
    int number = VymRemoteConfigHelper::FetchInt(key, otherwise);
    return number < least ? otherwise : number;
  }
  int operator()() const { return *this; }

 private:
  const char* key;
  int otherwise, least;
};

}  // namespace vym
