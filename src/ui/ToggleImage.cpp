#include "ui/ToggleImage.h"

#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void ToggleImage::Describe(Description<ToggleImage, Component>& it) {
  it.Fields(FIELD(image), FIELD(sprites));
}
REGISTER(ToggleImage);

void ToggleImage::ToggleImageTo(int index) {
  if (!image) image = node->GetBelow<Image>(Hidden::Too);
  if (image && index >= 0 && size_t(index) < sprites.size()) image->SetSprite(sprites[size_t(index)]);
}

}  // namespace vym
