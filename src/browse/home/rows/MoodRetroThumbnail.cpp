#include "browse/home/rows/MoodRetroThumbnail.h"

#include "browse/home/StoryShelf.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void MoodRetroThumbnail::Describe(Description<MoodRetroThumbnail, Component>& it) {
  it.Fields(FIELD(thumbImage)).Operations(OPERATION(Play));
}
REGISTER(MoodRetroThumbnail);

void MoodRetroThumbnail::SetInfo(GameConfig::Categories which, const Sprite& banner,
                                 ActionWith<GameConfig::Categories> open) {
  category = which;
  openChild = std::move(open);
  node->name = StoryShelf::NameOf(category);
  thumbImage->SetSprite(banner);
}

}  // namespace vym
