#include "engine/template/Describe.h"
#include "engine/text/Numbers.h"
#include "flow/Command.h"
#include "flow/Flowchart.h"

using namespace engine;

namespace flow {

// <SetVariable variable="trust" to="Add" value="1"/>
class SetVariable : public Command {
 public:
  enum class Change { Assign, Add, Subtract, Multiply, Negate };
  static void Describe(Description<SetVariable, Command>& it) {
    it.Fields(FIELD(variable), FIELD(to), FIELD(value));
  }

  void OnEnter() override {
    Flowchart& flowchart = *GetFlowchart();
    const Value* old = flowchart.GetVariable(variable);
    if (!old) throw std::runtime_error("there is no variable '" + variable + "'");
    flowchart.SetVariable(variable, Changed(*old, flowchart.SubstituteVariables(value)));
    Continue();
  }
  std::string GetSummary() const override {
    return fmt::format("{} {} {}", variable, Enums<Change>::Name(to), value);
  }

 private:
  Value Changed(const Value& old, const std::string& text) const {
    if (to == Change::Assign) return ReadAs(old, text);
    if (auto* flag = std::get_if<bool>(&old)) return !*flag;
    if (auto* words = std::get_if<std::string>(&old)) return *words + text;
    double number = Numbers::ParseDouble(ToText(old)).value_or(0),
           other = Numbers::ParseDouble(text).value_or(0);
    double result = to == Change::Add        ? number + other
                    : to == Change::Subtract ? number - other
                    : to == Change::Multiply ? number * other
                                             : -number;
    if (std::holds_alternative<int>(old)) return int(result);
    return float(result);
  }

  std::string variable, value;
  Change to = Change::Assign;
};
REGISTER(SetVariable);

}  // namespace flow
