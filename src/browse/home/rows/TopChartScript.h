#pragma once

#include "engine/tree/Component.h"
#include "state/GameConfig.h"

namespace engine {
class ListView;
}

namespace vym {

// The most read stories, each with its rank.
class TopChartScript : public engine::Component {
 public:
  static void Describe(engine::Description<TopChartScript, engine::Component>& it);
  void SetInfo(const StoryOrder& genreData);

 private:
  void ShowStory(engine::Node* card, int index);

  StoryOrder genreData;
  engine::Ref<engine::ListView> container;
};

}  // namespace vym
