#include "ui/ToggleImage.h"

#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"

using namespace engine;

namespace vym {

void ToggleImage::Describe(Description<ToggleImage, Component>& it) {
  it.Fields(FIELD(image), FIELD(caption), FIELD(sprites), FIELD(tints), FIELD(inks));
}
REGISTER(ToggleImage);

void ToggleImage::ToggleImageTo(int index) {
  if (index < 0) return;
  size_t state = size_t(index);
  if (!image) image = node->GetBelow<Image>(Hidden::Too);
  if (image && state < sprites.size()) image->SetSprite(sprites[state]);
  if (image && state < tints.size()) image->SetColor(tints[state]);
  if (state >= inks.size()) return;
  if (!caption) caption = node->GetBelow<Label>(Hidden::Too);
  if (caption) caption->SetColor(inks[state]);
}

}  // namespace vym
