#include "story/stage/MoreCharacters.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void MoreCharacters::Describe(Description<MoreCharacters, CharacterManagement>& it) {}
REGISTER(MoreCharacters);

}  // namespace vym
