#include "engine/motion/Curve.h"

namespace engine {

static float SlopeBetween(Vec2 from, Vec2 to) {
  return to.x > from.x ? (to.y - from.y) / (to.x - from.x) : 0;
}

static float SlopeAt(const Curve& curve, size_t key) {
  if (key == 0 || key + 1 == curve.size()) return 0;
  float before = SlopeBetween(curve[key - 1], curve[key]), after = SlopeBetween(curve[key], curve[key + 1]);
  return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

float ValueAt(const Curve& curve, float time) {
  if (curve.empty()) return 0;
  if (time < curve.front().x) return curve.front().y;
  if (time >= curve.back().x) return curve.back().y;
  size_t next = 1;
  while (curve[next].x <= time) ++next;
  Vec2 from = curve[next - 1], to = curve[next];
  float length = to.x - from.x, t = (time - from.x) / length, rest = 1 - t;
  return rest * rest * ((1 + 2 * t) * from.y + t * length * SlopeAt(curve, next - 1)) +
         t * t * ((3 - 2 * t) * to.y - rest * length * SlopeAt(curve, next));
}

}  // namespace engine
