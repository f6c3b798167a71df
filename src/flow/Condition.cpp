/*
 * Chooses the branch of a condition by moving the block's next index before continuing. An If that
 * holds simply goes on to the following command; one that fails jumps behind the next branch that
 * may be entered. An ElseIf or Else that is itself entered marks the end of a branch already
 * taken, so it jumps behind the matching End. End needs no code, as the inherited OnEnter
 * continues.
 */
#include "flow/Condition.h"

#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/text/Numbers.h"
#include "flow/Flowchart.h"

using namespace engine;

namespace flow {

void Condition::Describe(Description<Condition, Command>& it) {
  it.Fields(FIELD(variable), FIELD(is), FIELD(value));
}
void If::Describe(Description<If, Condition>&) {}
void ElseIf::Describe(Description<ElseIf, Condition>&) {}
void Else::Describe(Description<Else, Command>&) {}
void End::Describe(Description<End, Command>&) {}
REGISTER(If);
REGISTER(ElseIf);
REGISTER(Else);
REGISTER(End);

std::string Condition::GetSummary() const {
  return fmt::format("{} {} {} {}", Command::GetSummary(), variable, Enums<Compare>::Name(is), value);
}

bool Condition::Holds() const {
  const Value* known = GetFlowchart()->GetVariable(variable);
  if (!known) {
    Log::Warning("there is no variable '{}'", variable);
    // An unknown variable fails each comparison, NotEqual too.
    return false;
  }
  std::string wanted = value.empty() && std::holds_alternative<bool>(*known) ? "True" : value;
  int order;  // below, at or above 0 as the variable stands to the value
  if (std::holds_alternative<int>(*known) || std::holds_alternative<float>(*known)) {
    // Numbers are compared as numbers, since as text 10 would stand below 9. What cannot be parsed
    // counts as 0.
    double difference =
        Numbers::ParseDouble(ToText(*known)).value_or(0) - Numbers::ParseDouble(wanted).value_or(0);
    order = difference < 0 ? -1 : difference > 0;
  } else {
    // The wanted value is read as the variable's kind and written out again, so that both sides
    // are spelled alike.
    order = ToText(*known).compare(ToText(ReadAs(*known, wanted)));
  }
  switch (is) {
    case Compare::Equal: return order == 0;
    case Compare::NotEqual: return order != 0;
    case Compare::LessThan: return order < 0;
    case Compare::GreaterThan: return order > 0;
    case Compare::LessThanOrEqual: return order <= 0;
    case Compare::GreaterThanOrEqual: return order >= 0;
  }
  return false;
}

// The place after the next command that ends a branch of this depth; an ElseIf only when it holds.
static int AfterBranch(const Command& from, bool wholeCondition) {
  Block& block = *from.ParentBlock();
  int depth = 0;
  for (int i = block.IndexOf(&from) + 1; i < int(block.commandList.size()); ++i) {
    Command* command = block.commandList[size_t(i)];
    // Disabled commands do not count, not even for the depth, just as the block itself passes over
    // them.
    if (!command || !command->isEnabled) continue;
    if (dynamic_cast<If*>(command)) {
      ++depth;
    } else if (dynamic_cast<End*>(command)) {
      // With If, If, End, Else at 0 to 3, a search from 0 has depth 1 after the inner If, the End
      // at 2 brings it back to 0, and the Else at 3 gives 4.
      if (depth-- == 0) return i + 1;
    } else if (depth == 0 && !wholeCondition) {
      auto* another = dynamic_cast<ElseIf*>(command);
      // The ElseIf is tested here and then stepped over: entering it would skip the whole
      // condition.
      if (dynamic_cast<Else*>(command) || (another && another->Holds())) return i + 1;
    }
  }
  // Without a matching End the jump leads behind the last command, and the block ends.
  return int(block.commandList.size());
}

void Condition::SkipToNext() { ParentBlock()->JumpTo(AfterBranch(*this, false)); }

void If::OnEnter() {
  if (!Holds()) SkipToNext();
  Continue();
}

void ElseIf::OnEnter() {
  ParentBlock()->JumpTo(AfterBranch(*this, true));
  Continue();
}

void Else::OnEnter() {
  ParentBlock()->JumpTo(AfterBranch(*this, true));
  Continue();
}

}  // namespace flow
