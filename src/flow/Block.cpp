/*
 * Runs the commands of a block in one loop that enters a command and goes on once that command has
 * called Continue. A call from within OnEnter only sets a flag that the loop reads; a later one
 * starts the loop again. The index of what comes next is set before a command is entered, so
 * JumpTo may change it until Continue. End and Stop both clear the state, but only End runs the
 * completion action.
 */
#include "flow/Block.h"

#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "flow/FlowSignals.h"
#include "flow/Flowchart.h"
#include "flow/Hold.h"

using namespace engine;

namespace flow {

void Block::Describe(Description<Block, Component>& it) {
  it.Fields(FIELD_NAMED("name", blockName), FIELD(when), FIELD(message), FIELD(savePointKeys))
      .HoldsComponents();
}
REGISTER(Block);

Flowchart* Block::GetFlowchart() const { return node->Get<Flowchart>(); }

int Block::IndexOf(const Command* command) const {
  auto found = std::ranges::find_if(commandList, [&](const Ref<Command>& known) { return known == command; });
  return !command || found == commandList.end() ? -1 : int(found - commandList.begin());
}

bool Block::StartExecution(int fromCommand, Action whenDone) {
  if (executing) return false;
  executing = true;
  ++executionCount;
  onComplete = std::move(whenDone);
  next = fromCommand;
  // A command of this block may stop it and start it anew from its OnEnter. Run then returns at
  // once, and the outer loop goes on only because this is set.
  continued = true;  // for the loop that may have led here
  FlowSignals::OnBlockStart->Raise(this);
  Run();
  return true;
}

// A command that is not in the list gives -1 + 1 = 0, so the block starts from its first.
bool Block::StartAfter(Command* command) { return StartExecution(IndexOf(command) + 1); }

// A loop, not a chain of calls: hundreds of lines may pass within one frame.
void Block::Run() {
  // The loop further up the stack carries on by itself.
  if (running) return;
  running = true;
  while (executing) {
    auto runs = [](const Ref<Command>& command) { return command && command->isEnabled; };
    while (next < int(commandList.size()) && !runs(commandList[size_t(next)])) ++next;
    if (next >= int(commandList.size())) {
      End();  // which may have started it again
      continue;
    }
    if (Hold::IsOn()) {
      // Nothing has been advanced yet, so the same command is entered after the hold. One task is
      // enough, however often Run comes by.
      if (!waiting.IsRunning()) waiting = Start(RunWhenLetGo());
      break;
    }
    place = next++;
    current = commandList[size_t(place)];
    continued = false;
    std::string where = fmt::format("{}/{}: {}", node->name, blockName, current->GetSummary());
    // After a failure the block goes on, unless the command had already continued or stopped it.
    if (!Failure::Guard(where, [this] { current->OnEnter(); })) Continue(current);
    if (!continued) break;
  }
  running = false;
}

Task Block::RunWhenLetGo() {
  while (Hold::IsOn()) co_await NextFrame();
  // Forgotten before Run, so that a hold which has begun again gets a new task.
  waiting = {};
  Run();
}

void Block::Continue(Command* from) {
  // Late or repeated calls are dropped: only the current command may continue, and once.
  if (!executing || continued || !from || current != from) return;
  continued = true;
  // Unless it jumped, what follows is what now stands behind it.
  bool moved = size_t(place) >= commandList.size() || commandList[size_t(place)] != from;
  int at = moved ? IndexOf(from) : place;
  // With two commands put in before the one at 2, it is found at 4, and next changes from 3 to 5.
  // After a jump next is left alone.
  if (next == place + 1 && at >= 0) next = at + 1;
  Failure::Guard("end of a command", [from] { from->OnExit(); });
  Run();
}

void Block::End() {
  executing = false;
  current = nullptr;
  FlowSignals::OnBlockEnd->Raise(this);
  // Taken out before it is called, as the action may start this block again with an action of its
  // own.
  std::exchange(onComplete, {})();
}

void Block::Stop() {
  if (!executing) return;
  Command* command = current;
  // Cleared before the command is told, so that a Continue from its OnStopExecuting does nothing.
  executing = false;
  current = nullptr;
  onComplete = {};
  if (command) Failure::Guard("stop of a command", [command] { command->OnStopExecuting(); });
}

}  // namespace flow
