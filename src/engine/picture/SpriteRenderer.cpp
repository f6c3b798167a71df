#include "engine/picture/SpriteRenderer.h"

#include "engine/picture/Painter.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

namespace engine {

void SpriteRenderer::Describe(Description<SpriteRenderer, Visual>& it) {
  it.Fields(FIELD(sprite), FIELD(order), FIELD_NAMED("stretch", size));
}
REGISTER(SpriteRenderer);

void SpriteRenderer::SetSprite(const Sprite& next) {
  if (sprite == next) return;
  sprite = next;
  Node::MarkChanged();
}
void SpriteRenderer::SetOrder(int next) {
  order = next;
  Node::MarkChanged();
}
void SpriteRenderer::SetSize(Vec2 next) {
  size = next;
  Node::MarkChanged();
}

void SpriteRenderer::Draw(Painter& painter) {
  if (!sprite || color.a <= 0) return;
  Vec2 shown = size == Vec2() ? sprite.Size() / Sprite::PixelsPerUnit : size;
  Rect place{-(shown * sprite.Pivot()), shown};
  if (painter.Sees(place)) painter.Quads(sprite.GetTexture(), Corners(place, sprite.Uv(), color));
}

}  // namespace engine
