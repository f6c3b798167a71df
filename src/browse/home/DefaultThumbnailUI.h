#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"
#include "remote/catalogue/StoryImagesCaching.h"

namespace vym {

// Stands on a widget until the story's picture is there.
class DefaultThumbnailUI : public engine::Component {
 public:
  static void Describe(engine::Description<DefaultThumbnailUI, engine::Component>& it);
  void SetInfo(int storyID, engine::Image* image, int part, StoryImagesCaching::AssetType type);

  // Hides all that stand on a widget.
  static void HideBelow(const engine::Image* image);

 protected:
  void Enabled() override;

 private:
  engine::Task FitSpinner();

  int storyID = 0, part = 1;
  StoryImagesCaching::AssetType type{};
  engine::Ref<engine::Image> image, picture, spinner;
};

}  // namespace vym
