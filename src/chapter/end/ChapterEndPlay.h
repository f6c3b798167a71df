#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace vym {

struct Place;

// Starts a chapter from the end screen: the next one, the same again, or any other.
class ChapterEndPlay : public engine::Component {
 public:
  static void Describe(engine::Description<ChapterEndPlay, engine::Component>& it);
  void Play(const Place& chapter, const std::string& source);
};

}  // namespace vym
