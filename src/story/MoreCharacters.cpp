#include "story/MoreCharacters.h"

#include "engine/Describe.h"

using namespace engine;

namespace vym {

void MoreCharacters::Describe(Description<MoreCharacters, CharacterManagement>& it) {}
REGISTER(MoreCharacters);

}  // namespace vym
