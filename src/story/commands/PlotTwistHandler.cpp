#include "story/commands/PlotTwistHandler.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"

using namespace engine;

namespace vym {

void PlotTwistHandler::Describe(Description<PlotTwistHandler, Component>& it) {
  it.Fields(FIELD(plotTwistText));
}
REGISTER(PlotTwistHandler);

}  // namespace vym
