#include "flow/Command.h"

#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "flow/Flowchart.h"

using namespace engine;

namespace flow {

void Command::Describe(Description<Command, Component>& it) { it.Fields(FIELD(itemId), FIELD(isEnabled)); }

void Command::Continue() {
  if (parentBlock) parentBlock->Continue(this);
}

std::string Command::GetSummary() const {
  const ComponentType* type = Type();
  return type ? type->name : "";
}

Flowchart* Command::GetFlowchart() const { return node->Get<Flowchart>(); }

// A command without a number of its own gets the next of its flowchart. Stories that are out write them down,
// so that a new line in between changes none of them.
void Command::PlacedIn(Component& outer) {
  parentBlock = dynamic_cast<Block*>(&outer);
  if (!parentBlock) return;
  parentBlock->commandList.push_back(this);
  if (Flowchart* flowchart = GetFlowchart()) itemId = flowchart->NumberFor(itemId);
}

}  // namespace flow
