#include "engine/layout/LayoutRule.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// The tail of a speech bubble stays where it points at the speaker, unless a long name needs that place.
class TailBesideName : public LayoutRule {
 public:
  static void Describe(Description<TailBesideName, LayoutRule>& it) { it.Fields(FIELD(usual)); }

 protected:
  Vec2 WatchedSize() const override { return Name() ? Name()->Size() : Vec2(); }

  void Arrange() override {
    float room = WatchedSize().x + node->Size().x / 2 + 8;
    float side = usual < 0 ? -1 : 1, y = node->AnchoredPosition().y;
    node->SetAnchoredPosition({side * std::max(std::abs(usual), room), y});
  }

 private:
  const Node* Name() const { return node->Parent() ? node->Parent()->Find("tag") : nullptr; }

  float usual = 310;  // from the edge that the name begins at
};
REGISTER(TailBesideName);

}  // namespace vym
