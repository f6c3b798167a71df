#pragma once

#include <optional>

namespace engine {
class Component;
}

namespace flow {

// Who lets the story stand still. While somebody does, taps don't reach its lines; typing, fades and the time
// to answer wait; it doesn't go on by itself, and no further command begins. Game time and music run on.
// Answers can still be given: what lies over them decides.
//
// A hold ends with its holder, however that ends, and rests while the holder's node is switched off. Popups
// hold by themselves.
class Hold {
 public:
  // Once for each holder. Afterwards the story goes on by itself only after so many seconds, if it did
  // before.
  static void By(engine::Component* holder, float untilAutoPlay = 0);
  static void End(engine::Component* holder);

  static bool IsOn() { return UntilAutoPlay().has_value(); }
  // What the holder asks for; none while nobody holds the story.
  static std::optional<float> UntilAutoPlay();
};

}  // namespace flow
