#include "engine/picture/Image.h"

#include <array>
#include <cmath>

#include "engine/picture/Painter.h"
#include "engine/template/Describe.h"

namespace engine {

template <>
struct FieldText<std::optional<Color>> {
  static std::optional<Color> Read(std::string_view text) { return ReadColor(text); }
};

void Image::Describe(Description<Image, Visual>& it) {
  it.Fields(FIELD(sprite), FIELD(keepAspect), FIELD(comesLater), FIELD(fillCenter),
            FIELD(pixelsPerUnitMultiplier), FIELD(fill), FIELD(fillAmount), FIELD(grey), FIELD(gradient),
            FIELD(sideways), FIELD(turns), FIELD(flipped));
}
REGISTER(Image);

void Image::ChangeSides() {
  if (turns) flipped = !flipped;
  if (sideways && gradient) std::swap(color, *gradient);
  if (fill == Fill::Left || fill == Fill::Right) fill = fill == Fill::Left ? Fill::Right : Fill::Left;
}

void Image::SetNativeSize() {
  if (sprite) node->SetSize(sprite.Size());
}

Rect Image::Placed() const {
  Rect rect = node->LocalRect();
  if (!keepAspect || !sprite || rect.IsEmpty()) return rect;
  Vec2 own = sprite.Size();
  Vec2 size = own * std::min(rect.size.x / own.x, rect.size.y / own.y);
  return {rect.min + (rect.size - size) / 2, size};
}

Color Image::ColorAt(Vec2 share) const {
  if (!gradient) return color;
  return Mix(color, gradient->WithAlpha(gradient->a * color.a), sideways ? share.x : 1 - share.y);
}

void Image::Draw(Painter& painter) {
  if (color.a <= 0 && !gradient) return;
  Rect rect = Placed();
  if (rect.IsEmpty() || !painter.Sees(rect) || (fill != Fill::None && fillAmount <= 0)) return;
  if (comesLater && !sprite.IsThere()) return;
  painter.SetGrey(grey);
  if (fill >= Fill::Clockwise && fillAmount < 1) return DrawPie(painter, rect);

  std::array<Vertex, 36> corners;
  size_t count = 0;
  Slices slices = SlicesIn(rect.size);
  Rect uv = sprite ? sprite.Uv() : Rect{{0, 0}, {1, 1}};
  auto corner = [&](float x, float y, float u, float v) -> Vertex {
    Vec2 share{flipped ? 1 - x : x, y};
    return {rect.min + rect.size * share, uv.min + uv.size * Vec2{u, 1 - v}, ColorAt(share)};
  };
  for (const Slice& y : slices.y) {
    for (const Slice& x : slices.x) {
      bool isHole = &x == &slices.x[1] && &y == &slices.y[1] && !fillCenter;
      if (isHole || x.to <= x.from || y.to <= y.from) continue;
      corners[count++] = corner(x.from, y.from, x.uvFrom, y.uvFrom);
      corners[count++] = corner(x.to, y.from, x.uvTo, y.uvFrom);
      corners[count++] = corner(x.to, y.to, x.uvTo, y.uvTo);
      corners[count++] = corner(x.from, y.to, x.uvFrom, y.uvTo);
    }
  }
  painter.Quads(sprite ? sprite.GetTexture() : nullptr, {corners.data(), count});
}

// Where the picture is cut, in shares of the rectangle and of the picture, from the lower left.
Image::Slices Image::SlicesIn(Vec2 size) const {
  Slices slices;
  if (sprite && !sprite.GetBorder().IsNone()) {
    const auto& border = sprite.GetBorder();
    Vec2 own = sprite.Size();
    // A rectangle smaller than its borders squeezes them.
    float scale = std::min({1 / pixelsPerUnitMultiplier, size.x / std::max(1.f, border.left + border.right),
                            size.y / std::max(1.f, border.bottom + border.top)});
    slices.x = Cut(size.x, own.x, border.left, border.right, scale);
    slices.y = Cut(size.y, own.y, border.bottom, border.top, scale);
  }
  if (fill == Fill::Left) Keep(slices.x, 0, fillAmount);
  if (fill == Fill::Right) Keep(slices.x, 1 - fillAmount, 1);
  if (fill == Fill::Bottom) Keep(slices.y, 0, fillAmount);
  if (fill == Fill::Top) Keep(slices.y, 1 - fillAmount, 1);
  return slices;
}

std::array<Image::Slice, 3> Image::Cut(float size, float own, float low, float high, float scale) {
  float from = low * scale / size, to = 1 - high * scale / size;
  // Where there is less room than the middle needs, only its centre is seen: squeezed, it would be drawn from
  // a smaller copy than the border, and blurred at their seam.
  float centre = (low + own - high) / 2, half = std::min(own - high - low, (to - from) * size / scale) / 2;
  return {{{0, from, 0, low / own},
           {from, to, (centre - half) / own, (centre + half) / own},
           {to, 1, 1 - high / own, 1}}};
}

// Cuts off what lies outside, without moving the rest.
void Image::Keep(std::array<Slice, 3>& slices, float from, float to) {
  for (Slice& slice : slices) {
    Slice whole = slice;
    if (whole.to <= whole.from) continue;
    auto uv = [&](float at) {
      return Mix(whole.uvFrom, whole.uvTo, (at - whole.from) / (whole.to - whole.from));
    };
    slice.from = std::clamp(whole.from, from, to);
    slice.to = std::clamp(whole.to, from, to);
    slice.uvFrom = uv(slice.from);
    slice.uvTo = uv(slice.to);
  }
}

// A pie of narrow pieces, each from the middle to the edge of the rectangle.
void Image::DrawPie(Painter& painter, const Rect& rect) const {
  constexpr int pieces = 48;
  Rect uv = sprite ? sprite.Uv() : Rect{{0, 0}, {1, 1}};
  auto corner = [&](Vec2 share) -> Vertex {
    return {rect.min + rect.size * share, uv.min + uv.size * Vec2{share.x, 1 - share.y}, ColorAt(share)};
  };
  auto onEdge = [&](float turn) {
    float angle = turn * 6.2831853f, x = std::sin(angle), y = std::cos(angle);
    if (fill == Fill::CounterClockwise) x = -x;
    float reach = 0.5f / std::max(std::abs(x), std::abs(y));
    return Vec2{0.5f + x * reach, 0.5f + y * reach};
  };
  std::array<Vertex, pieces * 4 + 4> corners;
  size_t count = 0;
  for (int i = 0; i < pieces && float(i) / pieces < fillAmount; ++i) {
    Vertex from = corner(onEdge(float(i) / pieces));
    Vertex to = corner(onEdge(std::min(fillAmount, float(i + 1) / pieces)));
    for (const Vertex& vertex : {corner({0.5f, 0.5f}), from, to, to}) corners[count++] = vertex;
  }
  if (count > 0 && fillAmount < 1) {  // its slanting end fades within a pixel
    Vertex middle = corner({0.5f, 0.5f}), end = corner(onEdge(fillAmount));
    Vec2 along = end.at - middle.at,
         out = Vec2{along.y, -along.x} / (along.Length() * painter.PixelsPerUnit());
    if (fill == Fill::CounterClockwise) out = -out;
    corners[count++] = middle;
    corners[count++] = end;
    corners[count++] = {end.at + out, end.uv, end.color.WithAlpha(0)};
    corners[count++] = {middle.at + out, middle.uv, middle.color.WithAlpha(0)};
  }
  painter.Quads(sprite ? sprite.GetTexture() : nullptr, {corners.data(), count});
}

}  // namespace engine
