#include "engine/app/Screen.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Stands at the right edge of the screen.
class MoveInsideViewport : public Component {
 public:
  static void Describe(Description<MoveInsideViewport, Component>&) {}

 protected:
  void Started() override { Start(Move()); }

 private:
  Task Move() {
    co_await NextFrame();
    node->SetWorldPosition({Screen::Size().x, node->WorldPosition().y});
  }
};
REGISTER(MoveInsideViewport);

}  // namespace vym
