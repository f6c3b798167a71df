#include "ui/Emoticon.h"

#include "engine/Enums.h"
#include "engine/Image.h"

using namespace engine;

namespace vym {

void ShowEmoticon(Image& image, EMOTICON_TYPE type) {
  image.SetSprite(Sprite::FromPath(fmt::format("UI/Emoticons/{}", Enums<EMOTICON_TYPE>::Name(type))));
}

}  // namespace vym
