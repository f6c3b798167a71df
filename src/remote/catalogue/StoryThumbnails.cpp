#include "remote/catalogue/StoryThumbnails.h"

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
  return Resources::Shipped<StoryThumbnails>("ScriptableObjects/StoryThumbnails");
}

}  // namespace vym
