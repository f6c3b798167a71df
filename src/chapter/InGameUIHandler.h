#pragma once

#include "chapter/StoryBudManager.h"
#include "engine/Component.h"

namespace vym {

// The controls around a playing chapter.
class InGameUIHandler : public engine::Component {
 public:
  static void Describe(engine::Description<InGameUIHandler, engine::Component>& it);

  engine::Ref<StoryBudManager> storybud;
};

}  // namespace vym
