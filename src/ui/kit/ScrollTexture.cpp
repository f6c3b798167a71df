#include <cmath>

#include "engine/app/Clock.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/Visual.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// A picture that passes by without an end, as clouds do: what leaves on one side comes back on the other.
class ScrollTexture : public Visual {
 public:
  static void Describe(Description<ScrollTexture, Visual>& it) {
    it.Fields(FIELD(sprite), FIELD(scrollX), FIELD(scrollY));
  }

  void Draw(Painter& painter) override {
    if (!sprite) return;
    Rect rect = node->LocalRect(), uv = sprite.Uv();
    std::vector<Vertex> corners;
    auto corner = [&](Vec2 share, Vec2 of) {
      corners.push_back({rect.min + rect.size * share, uv.min + uv.size * Vec2{of.x, 1 - of.y}, color});
    };
    for (const Piece& x : Cut(passed.x)) {
      for (const Piece& y : Cut(passed.y)) {
        corner({x.from, y.from}, {x.uvFrom, y.uvFrom});
        corner({x.to, y.from}, {x.uvTo, y.uvFrom});
        corner({x.to, y.to}, {x.uvTo, y.uvTo});
        corner({x.from, y.to}, {x.uvFrom, y.uvTo});
      }
    }
    painter.Quads(sprite.GetTexture(), corners);
  }

 protected:
  void EachFrame() override {
    passed += Vec2{scrollX, scrollY} * Clock::Delta();
    Node::MarkChanged();
  }

 private:
  // The end of the picture, and after it its beginning.
  struct Piece {
    float from, to, uvFrom, uvTo;
  };
  static std::array<Piece, 2> Cut(float way) {
    float share = way - std::floor(way);
    return {{{0, 1 - share, share, 1}, {1 - share, 1, 0, share}}};
  }

  Sprite sprite;
  float scrollX = 0.5f, scrollY = 0.5f;  // of its size, each second
  Vec2 passed;
};
REGISTER(ScrollTexture);

}  // namespace vym
