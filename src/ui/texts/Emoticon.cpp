#include "ui/texts/Emoticon.h"

#include "engine/app/Enums.h"
#include "engine/picture/Image.h"

using namespace engine;

namespace vym {

void ShowEmoticon(Image& image, EMOTICON_TYPE type) {
  image.SetSprite(Sprite::FromPath(fmt::format("UI/Emoticons/{}", Enums<EMOTICON_TYPE>::Name(type))));
}

}  // namespace vym
