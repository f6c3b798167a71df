#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "start/GameManager.h"

using namespace engine;

namespace vym {

// Scaled until it is as high as its parent, unless it would then be too wide.
class ScaleUIToFitParent : public Component {
 public:
  enum class Dir { WIDTH, HEIGHT };
  static void Describe(Description<ScaleUIToFitParent, Component>& it) {
    it.Fields(FIELD(dir), FIELD(parent), FIELD(updateOnAwake)).Operations(OPERATION(SetScale));
  }
  void SetScale() {
    if (dir != Dir::HEIGHT || !parent) return;
    Vec2 room = parent->Size(), own = node->SizeDelta();
    float scale = own.y > 0 ? room.y / own.y : 1;
    node->SetScale(scale * own.x > room.x ? 1 : scale);
  }

 protected:
  void Created() override {
    if (updateOnAwake) SetScale();
  }
  // It is scaled even when it is hidden again meanwhile.
  void Enabled() override {
    if (GameManager::Instance()) GameManager::Instance()->Start(ScaleLater(this));
  }

 private:
  static Task ScaleLater(Ref<ScaleUIToFitParent> self) {
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (self) self->SetScale();
  }

  Dir dir = Dir::WIDTH;
  Ref<Node> parent;
  bool updateOnAwake = false;
};
REGISTER(ScaleUIToFitParent);

}  // namespace vym
