#include "ui/IntroImageHolder.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void IntroImageHolder::Describe(Description<IntroImageHolder, Component>& it) {
  it.Fields(FIELD(thumbnail), FIELD(backdrop));
}
REGISTER(IntroImageHolder);

void IntroImageHolder::SetInfo(const Sprite& sprite) {
  thumbnail->SetSprite(sprite);
  if (backdrop) backdrop->SetSprite(sprite);
}

}  // namespace vym
