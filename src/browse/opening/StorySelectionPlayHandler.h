#pragma once

#include <string>

namespace vym {

struct Place;

// The way into a story for whoever has chosen it elsewhere than on its card: a mission, the screen of
// rewards. No introduction and no page ask again.
class StorySelectionPlayHandler {
 public:
  // One that was begun opens on its start screen.
  static void Play(int story);
  // A chapter at once.
  static void PlayDirectly(const Place& chapter, const std::string& source);
};

}  // namespace vym
