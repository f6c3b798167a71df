#pragma once

#include <string>

#include "analytics/VymFireBaseHelper.h"
#include "state/Place.h"

namespace vym {

// Parameters that many events say alike.
struct Common {
  // content_name: a story and its part.
  static EventParms Part(const Place& chapter = Place::Topic());
  static EventParms Level();       // level: that chapter, counted within its part
  static EventParms PlayedLast();  // content_name: of what was played last
  static EventParms StoryType();
  static EventParms LastLevel();      // level: the last chapter that was begun, counted through all parts
  static EventParms CombinedLevel();  // level: the current chapter, counted through all parts
  static EventParms Rewound();
  static EventParms SecondsInChapter();
  // Which line of a story is on the screen; only while a chapter shows one.
  static EventParms ScreenId();
  // The same, also before the first line.
  static EventParms ScreenIdOfScene();

  // Which of outfits, hairstyles and answers this device unlocked first, second and third; empty later.
  // Category: "Dress", "Hair" or "Dialogue".
  static std::string FirstOfCategory(const std::string& category);
};

}  // namespace vym
