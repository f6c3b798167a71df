#pragma once

#include <string>
#include <vector>

#include "engine/tree/Component.h"

namespace engine {
class Pager;
}

namespace vym {

class BannerPlayButton;

// The stories on top of the home screen, one a page.
class BannerListScript : public engine::Component {
 public:
  static void Describe(engine::Description<BannerListScript, engine::Component>& it);
  // Each has the style of its place in the list; what cannot be read yet is left out.
  // It opens at the first one that was not read to its end.
  void SetInfo(const std::vector<int>& stories, const std::string& source, bool isFirstRow);
  // From now on it turns by itself.
  void StartAutoPlay();

 private:
  engine::Task ShowPictures();

  engine::Ref<engine::Pager> pager;
  engine::Ref<BannerPlayButton> page;  // which is copied
  engine::Ref<engine::Node> above;     // seen when the screen is pulled down
};

}  // namespace vym
