#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Turns all the time, so many degrees a second.
class RotateClockArms : public Component {
 public:
  static void Describe(Description<RotateClockArms, Component>& it) { it.Fields(FIELD(spinSpeed)); }

 protected:
  void EachFrame() override { node->SetRotation(node->Rotation() + float(spinSpeed) * Clock::Delta()); }

 private:
  int spinSpeed = 30;
};
REGISTER(RotateClockArms);

}  // namespace vym
