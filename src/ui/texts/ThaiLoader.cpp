#include "ui/texts/ThaiLoader.h"

#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace vym {

void ThaiLoader::Describe(Description<ThaiLoader, Component>& it) {
  it.Fields(FIELD(thaiFont), FIELD(AfacadMedium));
}
REGISTER(ThaiLoader);

void ThaiLoader::Created() {
  if (*instance) return Destroy(this);
  instance = this;
  Scenes::Survive(node);
}

}  // namespace vym
