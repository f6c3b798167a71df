#include "chapter/InGameUIHandler.h"

#include "engine/Describe.h"

using namespace engine;

namespace vym {

void InGameUIHandler::Describe(Description<InGameUIHandler, Component>& it) { it.Fields(FIELD(storybud)); }
REGISTER(InGameUIHandler);

}  // namespace vym
