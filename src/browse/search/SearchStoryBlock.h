#pragma once

#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A story that was found, with what it is about.
class SearchStoryBlock : public engine::Component {
 public:
  static void Describe(engine::Description<SearchStoryBlock, engine::Component>& it);

  // A tag that begins with what was typed stands out.
  void SetInfo(int story, const std::vector<std::string>& tags, const std::string& keyword);
  void OnTap() { tapped(ID); }
  void OnTag(int place) { tagTapped(shown.at(size_t(place))); }

  engine::ActionWith<int> tapped;
  engine::ActionWith<std::string> tagTapped;

 private:
  int ID = 0;
  std::vector<std::string> shown;
  engine::Ref<engine::Image> thumb;
  engine::Ref<engine::Label> storyName, storyDescription;
  engine::Ref<engine::Node> tagButtonsContent, announced;
};

}  // namespace vym
