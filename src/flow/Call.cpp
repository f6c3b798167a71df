/*
 * Starts the target block and, depending on the chosen mode, ends its own block, goes on at once
 * or continues when the target completes.
 */
#include "flow/Call.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace flow {

void Call::Describe(Description<Call, Command>& it) { it.Fields(FIELD(target), FIELD(then)); }
REGISTER(Call);

void Call::OnEnter() {
  // Block::Run catches this and goes on with the next command.
  if (!target) throw std::runtime_error("there is no block to call");
  Ref<Block> called = target, own = ParentBlock();
  if (then == Then::WaitUntilFinished) {
    called->StartExecution(0, {this, &Call::Continue});
    return;
  }
  // Stopped first, since a block that calls itself could not start while it still executes.
  if (then == Then::Stop) own->Stop();
  called->StartExecution();
  if (then == Then::Continue) Continue();
}

std::string Call::GetSummary() const {
  return target ? "Call " + target->Name() : "Error: No target block selected";
}

void Call::GetConnectedBlocks(std::vector<Block*>& blocks) const {
  if (target) blocks.push_back(target.Get());
}

}  // namespace flow
