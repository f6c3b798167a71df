#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"
#include "remote/catalogue/StoryImagesCaching.h"

namespace vym {

// Keeps a widget's picture that of its story when a newer record brings another one.
class UpdateStoryIcon : public engine::Component {
 public:
  static void Describe(engine::Description<UpdateStoryIcon, engine::Component>& it);
  void SetInfo(int storyID, engine::Image* image, int part, StoryImagesCaching::AssetType type);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void OnStoryConfigUpdated(int story);

  int storyID = 0, part = 1;
  StoryImagesCaching::AssetType type{};
  engine::Ref<engine::Image> image;
};

}  // namespace vym
