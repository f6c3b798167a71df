#pragma once

#include <string>

#include "engine/picture/Sprite.h"
#include "remote/catalogue/StoryImagesCaching.h"

namespace vym {

// What stands in for the pictures of a story, by their paths.
struct StoryThumbnails {
  std::string defaultThumb, defaultBanner, defaultIntro;
  std::string defaultThumbGO;  // the placeholder that is put on a widget
  RECORD(defaultThumb, defaultBanner, defaultIntro, defaultThumbGO)

  // None for what is no picture.
  engine::Sprite GetDefaultImage(StoryImagesCaching::AssetType imageType) const;

  // The ones that ship with the game.
  static const StoryThumbnails& Shipped();
};

}  // namespace vym
