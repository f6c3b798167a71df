#include "flow/View.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace flow {

void View::Describe(Description<View, Component>& it) { it.Fields(FIELD(viewSize)); }
REGISTER(View);

}  // namespace flow
