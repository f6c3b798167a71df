#pragma once

#include <vector>

#include "engine/tree/Component.h"

namespace engine {
class ListView;
}

namespace vym {

// Announced stories, each in its envelope.
class ComingSoonGenre : public engine::Component {
 public:
  static void Describe(engine::Description<ComingSoonGenre, engine::Component>& it);
  void SetInfo(const std::vector<int>& storyLists);

 private:
  void ShowStory(engine::Node* card, int index);

  std::vector<int> stories;
  engine::Ref<engine::ListView> contentHolder;
};

}  // namespace vym
