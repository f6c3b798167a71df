#pragma once

#include <string>

#include "engine/tree/Action.h"

namespace vym {

struct Place;

// The one way into a chapter, from wherever it is asked for: home, the end screen, a list of chapters, a
// mission, also from inside a story. It asks, in this order: has the story come with the game, does it speak
// the player's language, may it be played with this network, is there room for what has to be downloaded, is
// the chapter out, are there moves for it. The
// first no ends the attempt with a popup that says why, and leaves everything as it was. Only then it takes
// the moves, moves the reader, and opens the chapter behind its card.
//   ChapterLauncher::Launch({12, 1, 3}, {.source = "chapter_list"});
class ChapterLauncher {
 public:
  // Who asks, as events and popups tell it.
  struct From {
    std::string source;        // of the chapter's start
    std::string offlineAt;     // the screen that the notice of a missing network names; else the source
    std::string outOfMovesAt;  // and the popup of missing moves; else the source
    std::string placement = "out_of_moves_ingame_video";  // the video that this one offers
    bool waitsForMoves = false;                           // starts by itself once the missing ones are there
    engine::Action accepted;                              // before the scene changes, for events of one's own
  };
  enum class Answer { Starts, NotHere, OtherLanguage, Offline, NoRoom, NotReleased, NoMoves };

  static Answer Launch(const Place& chapter, const From& from);

  // All that Launch asks but for the price; for whoever gives the player something before.
  static Answer Ask(const Place& chapter, const From& from);
  // Only whether the player can read the story at all. When it speaks another language the player is asked,
  // and after a yes the game goes on in English with what is given here.
  static Answer AskForStory(int story, engine::Action again);
};

}  // namespace vym
