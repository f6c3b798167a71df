/*
 * Keeps the variables of a story scene and finds, starts and stops the blocks on its node. Blocks
 * and commands are looked up among the node's components at each call, so no list of them has to
 * be kept up to date. Enabled flowcharts stand in a shared list, through which messages and the
 * filling in of variables reach the others. Disabling one takes it off that list and stops its
 * blocks.
 */
#include "flow/Flowchart.h"

#include "engine/template/Describe.h"
#include "flow/Block.h"
#include "flow/Command.h"

namespace engine {

// Stands before Describe, which needs it to read the variables field from text.
template <>
struct FieldText<std::vector<flow::Variable>> {
  static std::vector<flow::Variable> Read(std::string_view text) {
    Json json = Json::parse(text);
    if (!json.is_object()) throw BadText("variables are written {\"name\": value}");
    std::vector<flow::Variable> variables;
    for (const auto& [key, value] : json.items()) variables.push_back({key, flow::ReadValue(value)});
    return variables;
  }
};

}  // namespace engine

using namespace engine;

namespace flow {

void Flowchart::Describe(Description<Flowchart, Component>& it) {
  it.Fields(FIELD(localizationId), FIELD(variables)).HoldsComponents();
}
REGISTER(Flowchart);

// Gives a new list, so callers may loop over it while the blocks they start enable or disable
// flowcharts.
std::vector<Flowchart*> Flowchart::Active() {
  std::vector<Flowchart*> running;
  for (const Ref<Flowchart>& flowchart : *active) {
    if (flowchart) running.push_back(flowchart.Get());
  }
  return running;
}

// Kept as the state to which Reset returns.
void Flowchart::Created() { authored = variables; }
void Flowchart::Enabled() { active->push_back(this); }
void Flowchart::Disabled() {
  std::erase(*active, Ref<Flowchart>(this));
  StopAllBlocks();
}
void Flowchart::Started() {
  for (Block* block : Blocks()) {
    if (block->when == Block::When::start) block->StartExecution();
  }
}

const std::string& Flowchart::LocalizationId() const {
  // While no id is set, renaming the node changes the id as well.
  return localizationId.empty() ? node->name : localizationId;
}
const std::string& Flowchart::Name() const { return node->name; }

template <class T>
static std::vector<T*> All(const Node* node) {
  std::vector<T*> found;
  for (Component* component : node->Components()) {
    // The cast also finds derived kinds, so asking for Command gives every sort of command.
    if (T* match = dynamic_cast<T*>(component)) found.push_back(match);
  }
  return found;
}

std::vector<Block*> Flowchart::Blocks() const { return All<Block>(node); }
std::vector<Command*> Flowchart::Commands() const { return All<Command>(node); }

Block* Flowchart::FindBlock(const std::string& name) const {
  for (Block* block : Blocks()) {
    // Of several blocks with the same name the first is taken.
    if (block->Name() == name) return block;
  }
  return nullptr;
}

bool Flowchart::HasExecutingBlocks() const {
  return std::ranges::any_of(Blocks(), [](Block* block) { return block->IsExecuting(); });
}

void Flowchart::StopAllBlocks() {
  for (Block* block : Blocks()) block->Stop();
}

void Flowchart::Reset() {
  // The whole list is replaced, so variables that were made while playing are gone. Running blocks
  // are not stopped here.
  variables = authored;
  for (Command* command : Commands()) command->OnReset();
}

const Value* Flowchart::GetVariable(const std::string& key) const {
  auto found = std::ranges::find(variables, key, &Variable::key);
  // Points into the list: it must not be kept across a SetVariable that adds a variable, or a
  // Reset.
  return found == variables.end() ? nullptr : &found->value;
}

void Flowchart::SetVariable(const std::string& key, const Value& value) {
  auto found = std::ranges::find(variables, key, &Variable::key);
  if (found == variables.end()) {
    variables.push_back({key, value});
  } else {
    // A value of another kind goes through text to the kind the variable already has, so a number
    // stays a number for later conditions.
    found->value = found->value.index() == value.index() ? value : ReadAs(found->value, ToText(value));
  }
}

static std::optional<std::string> Known(const Flowchart& own, const std::string& name) {
  if (const Value* value = own.GetVariable(name)) return ToText(*value);
  // Among the others, the one enabled first wins.
  for (const Flowchart* other : Flowchart::Active()) {
    if (const Value* value = other->GetVariable(name)) return ToText(*value);
  }
  return std::nullopt;
}

std::string Flowchart::SubstituteVariables(const std::string& text) const {
  std::string filled;
  size_t at = 0;
  for (size_t from = 0; (from = text.find("{$", at)) != text.npos;) {
    size_t end = text.find('}', from);
    if (end == text.npos) break;
    filled += text.substr(at, from - at);
    // In "Hi {$Name}!" from is 3 and end is 9, so 4 letters from 5 on are the name, and the search
    // goes on at 10. Filled in values are not searched again.
    auto value = Known(*this, text.substr(from + 2, end - from - 2));
    filled += value ? *value : text.substr(from, end + 1 - from);  // an unknown name stays as it is written
    at = end + 1;
  }
  // The rest is added unchanged, also when a brace is never closed.
  return filled + text.substr(at);
}

void Flowchart::SendMessage(const std::string& message) {
  for (Block* block : Blocks()) {
    // A block that is still executing ignores the message; it is not kept for later.
    if (block->when == Block::When::message && block->message == message) block->StartExecution();
  }
}

void Flowchart::BroadcastMessage(const std::string& message) {
  for (Flowchart* flowchart : Active()) flowchart->SendMessage(message);
}

}  // namespace flow
