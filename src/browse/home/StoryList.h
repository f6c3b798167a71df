#pragma once

#include "engine/tree/Component.h"

namespace vym {

// All stories of the catalogue, one below the other; a tap opens it.
class StoryList : public engine::Component {
 public:
  static void Describe(engine::Description<StoryList, engine::Component>& it);

 protected:
  void Started() override;

 private:
  void ShowStory(int story);
  engine::Ref<engine::Node> rows;
};

}  // namespace vym
