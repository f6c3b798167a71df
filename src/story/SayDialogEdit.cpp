#include "story/SayDialogEdit.h"

#include "engine/Describe.h"

using namespace engine;

namespace vym {

void SayDialogEdit::Describe(Description<SayDialogEdit, flow::Command>& it) {}
REGISTER(SayDialogEdit);

}  // namespace vym
