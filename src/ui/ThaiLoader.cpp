#include "ui/ThaiLoader.h"

#include "engine/Describe.h"
#include "engine/Scenes.h"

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
