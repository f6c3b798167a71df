#pragma once

#include <string>
#include <vector>

namespace vym {

// A piece of a story's content on the content server: what all its chapters need, or what those from one
// chapter on add. Chapters count across parts.
struct StoryBundle {
  int story = 0;
  int level = 0;  // the first chapter that it serves; 0: all of them
  bool operator==(const StoryBundle&) const = default;

  std::string Name() const;
  std::string Address() const;
  // On this device, so that it can be loaded without a network.
  bool IsHere() const;

  static constexpr int version = 1;  // in the cache; what the server has anew is downloaded after a reset

  // In the order in which they are loaded; none for a story that ships with the game.
  static std::vector<StoryBundle> AllOf(int story);
  static std::vector<StoryBundle> For(int story, int chapter);
};

}  // namespace vym
