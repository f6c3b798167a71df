#include "engine/picture/Mask.h"

#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

namespace engine {

template <>
struct FieldText<Mask::Padding> {
  static Mask::Padding Read(std::string_view text) {
    auto n = ReadNumbers(text);
    if (n.size() != 4) throw BadText("a padding has four numbers: left bottom right top");
    return {n[0], n[1], n[2], n[3]};
  }
};

void Mask::Describe(Description<Mask, Component>& it) {
  it.Fields(FIELD(padding), FIELD(radius), FIELD(sprite));
}
REGISTER(Mask);

void Mask::SetPadding(const Padding& next) {
  if (padding == next) return;
  padding = next;
  Node::MarkChanged();
}
void Mask::SetSprite(const Sprite& next) {
  sprite = next;
  Node::MarkChanged();
}
void Mask::SetShape(std::shared_ptr<Texture> next) {
  shape = std::move(next);
  Node::MarkChanged();
}

Clip Mask::GetClip() const {
  Rect rect = node->LocalRect();
  rect.min += Vec2{padding.left, padding.bottom};
  rect.size -= Vec2{padding.left + padding.right, padding.bottom + padding.top};
  rect.size = {std::max(0.f, rect.size.x), std::max(0.f, rect.size.y)};
  Clip clip{node->World(), rect, radius, shape, {{0, 0}, {1, 1}}};
  if (sprite) {
    clip.picture = sprite.GetTexture();
    clip.pictureUv = sprite.Uv();
  }
  return clip;
}

}  // namespace engine
