#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Stands where another node stands, in one direction or both.
class MoveToPosition : public Component {
 public:
  static void Describe(Description<MoveToPosition, Component>& it) {
    it.Fields(FIELD(transformPos), FIELD(xPos), FIELD(yPos));
  }

 protected:
  void Enabled() override {
    Vec2 own = node->WorldPosition(), other = transformPos->WorldPosition();
    node->SetWorldPosition({xPos ? other.x : own.x, yPos ? other.y : own.y});
  }

 private:
  Ref<Node> transformPos;
  bool xPos = false, yPos = false;
};
REGISTER(MoveToPosition);

}  // namespace vym
