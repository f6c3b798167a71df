#include "engine/layout/HasSides.h"
#include "engine/layout/LayoutRule.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Lets a story's picture fill its parent. Its pivot says where the faces are: they stay in sight, whatever is
// cut off.
class CoverFitter : public LayoutRule, public HasSides {
 public:
  static void Describe(Description<CoverFitter, LayoutRule>& it) { it.Fields(FIELD(turned), FIELD(zoom)); }
  void ChangeSides() override { turned = !turned; }

 protected:
  Vec2 WatchedSize() const override { return node->Parent() ? node->Parent()->Size() : Vec2{}; }

  void Arrange() override {
    const Sprite& picture = node->Need<Image>()->GetSprite();
    Vec2 room = WatchedSize(), size = picture.Size(), faces = picture.Pivot();
    if (size.x <= 0 || size.y <= 0) return;
    if (turned) faces.x = 1 - faces.x;
    node->SetAnchors(faces, faces);
    node->SetPivot(faces);
    node->SetAnchoredPosition({});
    node->SetSize(size * std::max(room.x / size.x, room.y / size.y) * zoom);
  }

 private:
  float zoom = 1;       // nearer to the faces
  bool turned = false;  // its image, too, where one reads from the right
};
REGISTER(CoverFitter);

}  // namespace vym
