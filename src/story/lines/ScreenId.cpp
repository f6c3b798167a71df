#include "story/lines/ScreenId.h"

#include "engine/tree/Node.h"
#include "flow/Block.h"
#include "flow/Command.h"
#include "flow/Flowchart.h"
#include "state/GameConstants.h"

namespace vym {

std::string ScreenId(const flow::Command& command) {
  return fmt::format("S{}_{}_{}", GameConstants::currentStoryNumber, command.node->name,
                     command.ParentBlock()->Name());
}

}  // namespace vym
