#include "remote/catalogue/StoryThumbnails.h"

#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"

using namespace engine;

namespace vym {

Sprite StoryThumbnails::GetDefaultImage(StoryImagesCaching::AssetType imageType) const {
  switch (imageType) {
    case StoryImagesCaching::AssetType::THUMBNAIL: return Sprite::FromPath(defaultThumb);
    case StoryImagesCaching::AssetType::BANNER: return Sprite::FromPath(defaultBanner);
    case StoryImagesCaching::AssetType::INTRO: return Sprite::FromPath(defaultIntro);
    default: return {};
  }
}

const StoryThumbnails& StoryThumbnails::Shipped() {
  static PerLaunch<std::optional<StoryThumbnails>> shipped;
  if (!*shipped) {
    shipped =
        Resources::Data<StoryThumbnails>("ScriptableObjects/StoryThumbnails").value_or(StoryThumbnails());
  }
  return **shipped;
}

}  // namespace vym
