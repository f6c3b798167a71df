#include "story/PlotTwistHandler.h"

#include "engine/Describe.h"
#include "engine/Label.h"

using namespace engine;

namespace vym {

void PlotTwistHandler::Describe(Description<PlotTwistHandler, Component>& it) {
  it.Fields(FIELD(plotTwistText));
}
REGISTER(PlotTwistHandler);

}  // namespace vym
