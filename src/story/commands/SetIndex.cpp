#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "flow/Command.h"

using namespace engine;

namespace vym {

// Puts something before or behind its neighbours: later ones are drawn above earlier ones.
class SetIndex : public flow::Command {
 public:
  static void Describe(Description<SetIndex, flow::Command>& it) {
    it.Fields(FIELD(transform), FIELD_NAMED("index", Index));
  }
  void OnEnter() override {
    transform->SetSiblingIndex(Index);
    Continue();
  }

 private:
  Ref<Node> transform;
  int Index = 0;
};
REGISTER(SetIndex);

}  // namespace vym
