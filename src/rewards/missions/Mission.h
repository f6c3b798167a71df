#pragma once

#include <string>

#include "engine/files/Record.h"
#include "state/Place.h"

namespace vym {

// A small task that pays coins, as the lists Tier1Missions to Tier3Missions have it. What it says are keys of
// texts.
struct Mission {
  std::string type;  // its card in UI/Missions
  int story = 0, part = 1, chapter = 1;
  std::string question, option1, option2;  // of polls and quizzes
  int answer = 0;                          // the right one, 1 or 2
  std::string missiontext;                 // of all others
  int amount = 1;                          // outfits to get
  std::string dress;                       // how dear each is: "cheap"; any if it does not say
  int trackid = 0;                         // the track to choose in that chapter
  int coinsid = 0;                         // the paid answer to give there; without one any of the story
  std::string unlocktype;                  // "image" for one that is a picture of the story's own kind
  RECORD(type, story, part, chapter, question, option1, option2, answer, missiontext, amount, dress, trackid,
         coinsid, unlocktype)

  Place Where() const { return {story, part, chapter}; }
};

}  // namespace vym
