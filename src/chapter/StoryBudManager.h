#pragma once

#include "engine/Component.h"

namespace vym {

// The bar below a playing chapter; it also runs the breaks for ads.
class StoryBudManager : public engine::Component {
 public:
  static void Describe(engine::Description<StoryBudManager, engine::Component>& it);

  void ShowAdBreak(const engine::Action& continueAction) { continueAction(); }
};

}  // namespace vym
