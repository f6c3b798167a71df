#pragma once

#include "engine/tree/Component.h"

namespace vym {

struct Place;

// From inside a chapter into another one. Until that starts, the reader stays where they are.
class ChapterPausePlay : public engine::Component {
 public:
  static void Describe(engine::Description<ChapterPausePlay, engine::Component>& it);
  void PlayChapter(const Place& chapter);

 private:
  void GameplayEvents();
};

}  // namespace vym
