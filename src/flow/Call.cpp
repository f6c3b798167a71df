#include "flow/Call.h"

#include "engine/Describe.h"

using namespace engine;

namespace flow {

void Call::Describe(Description<Call, Command>& it) { it.Fields(FIELD(target), FIELD(then)); }
REGISTER(Call);

void Call::OnEnter() {
  Ref<Block> called = target, own = ParentBlock();
  if (then == Then::WaitUntilFinished && called) {
    called->StartExecution(0, {this, &Call::Continue});
    return;
  }
  if (then == Then::Stop) own->Stop();
  if (called) called->StartExecution();
  if (then == Then::Continue || !called) Continue();
}

std::string Call::GetSummary() const {
  return target ? "Call " + target->Name() : "Error: No target block selected";
}

void Call::GetConnectedBlocks(std::vector<Block*>& blocks) const {
  if (target) blocks.push_back(target.Get());
}

}  // namespace flow
