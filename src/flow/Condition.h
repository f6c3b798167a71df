#pragma once

#include <string>

#include "flow/Command.h"
#include "flow/Variable.h"

namespace flow {

// A test of a variable: <If variable="trust" is="GreaterThanOrEqual" value="3"/> ... <Else/> ... <End/>.
// Without a value a yes-or-no variable is asked for yes.
class Condition : public Command {
 public:
  enum class Compare { Equal, NotEqual, LessThan, GreaterThan, LessThanOrEqual, GreaterThanOrEqual };
  static void Describe(engine::Description<Condition, Command>& it);
  std::string GetSummary() const override;
  bool Holds() const;

  std::string variable;
  Compare is = Compare::Equal;
  std::string value;

 protected:
  // Goes on behind the next Else, ElseIf that holds, or End of the same depth.
  void SkipToNext();
};

class If : public Condition {
 public:
  static void Describe(engine::Description<If, Condition>& it);
  void OnEnter() override;
};

// Reached from above, what stood before it was the way to go, so it ends the whole.
class ElseIf : public Condition {
 public:
  static void Describe(engine::Description<ElseIf, Condition>& it);
  void OnEnter() override;
};

class Else : public Command {
 public:
  static void Describe(engine::Description<Else, Command>& it);
  void OnEnter() override;
};

class End : public Command {
 public:
  static void Describe(engine::Description<End, Command>& it);
};

}  // namespace flow
