#pragma once

#include "engine/tree/Component.h"

namespace vym {

class LoadStoryScene;

// Starts a chapter from the end screen: the next one, or the same again.
class ChapterEndPlay : public engine::Component {
 public:
  static void Describe(engine::Description<ChapterEndPlay, engine::Component>& it);
  void Play(bool replay);

 private:
  engine::Ref<LoadStoryScene> LoadStory;
};

}  // namespace vym
