#include "engine/layout/HasSides.h"
#include "engine/layout/LayoutRule.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

// For words on a story's picture. Wide screens show its banner, where people stand on one side: the other
// half is theirs.
class BesideFaces : public LayoutRule, public HasSides {
 public:
  static void Describe(Description<BesideFaces, LayoutRule>& it) { it.Fields(FIELD(onRight)); }
  void ChangeSides() override { onRight = !onRight; }

 protected:
  Vec2 WatchedSize() const override { return node->Parent() ? node->Parent()->Size() : Vec2{}; }

  void Arrange() override {
    bool isWide = DeviceSize::PictureHeight() < 1;
    node->SetAnchors({isWide && onRight ? 0.5f : 0, 0}, {isWide && !onRight ? 0.5f : 1, 1});
  }

 private:
  bool onRight = false;
};
REGISTER(BesideFaces);

}  // namespace vym
