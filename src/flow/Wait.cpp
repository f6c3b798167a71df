#include "engine/template/Describe.h"
#include "flow/CatchUp.h"
#include "flow/Command.h"
#include "flow/FlowSignals.h"

using namespace engine;

namespace flow {

// <Wait duration="1.5"/>
class Wait : public Command {
 public:
  static void Describe(Description<Wait, Command>& it) { it.Fields(FIELD(duration)); }
  void OnEnter() override {
    if (!CatchUp::isOn) FlowSignals::OnWait->Raise(this);
    After(CatchUp::isOn ? 0 : duration, {this, &Wait::Continue});
  }
  std::string GetSummary() const override { return fmt::format("Wait {} s", duration); }

 private:
  float duration = 1;
};
REGISTER(Wait);

}  // namespace flow
