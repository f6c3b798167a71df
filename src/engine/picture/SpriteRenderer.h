#pragma once

#include "engine/picture/Sprite.h"
#include "engine/picture/Visual.h"

namespace engine {

// A picture on the stage, in its own size around the node's place; a negative scale mirrors it. Higher orders
// are drawn later, and those of one order as they stand in the tree.
class SpriteRenderer : public Visual {
 public:
  static void Describe(Description<SpriteRenderer, Visual>& it);

  const Sprite& GetSprite() const { return sprite; }
  void SetSprite(const Sprite& next);
  int Order() const { return order; }
  void SetOrder(int next);
  // In units of the stage, for a picture that is stretched; none: its own size.
  void SetSize(Vec2 next);

  void ReadAhead() override { sprite.ReadAhead(); }
  void Draw(Painter& painter) override;

 private:
  Sprite sprite;
  int order = 0;
  Vec2 size;
};

}  // namespace engine
