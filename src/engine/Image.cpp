#include "engine/Image.h"

#include <cmath>

#include "engine/Describe.h"
#include "engine/Painter.h"

namespace engine {

template <>
struct FieldText<std::optional<Color>> {
  static std::optional<Color> Read(std::string_view text) { return ReadColor(text); }
};

void Image::Describe(Description<Image, Visual>& it) {
  it.Fields(FIELD(sprite), FIELD(keepAspect), FIELD(fillCenter), FIELD(pixelsPerUnitMultiplier), FIELD(fill),
            FIELD(fillAmount), FIELD(grey), FIELD(gradient), FIELD(sideways));
}
REGISTER(Image);

void Image::SetNativeSize() {
  if (sprite) node->SetSize(sprite.Size());
}

Rect Image::Placed() const {
  Rect rect = node->LocalRect();
  if (!keepAspect || !sprite || rect.size.x <= 0 || rect.size.y <= 0) return rect;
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
  if (rect.size.x <= 0 || rect.size.y <= 0) return;
  painter.SetGrey(grey);
  if (fill != Fill::None && fillAmount < 1) {
    DrawFilled(painter, rect);
  } else if (sprite && !sprite.GetBorder().IsNone()) {
    DrawSlices(painter, rect);
  } else {
    Rect uv = sprite ? sprite.Uv() : Rect{{0, 0}, {1, 1}};
    Vec2 far = rect.Max(), end = uv.Max();
    Vertex corners[] = {{rect.min, {uv.min.x, end.y}, ColorAt({0, 0})},
                        {{far.x, rect.min.y}, end, ColorAt({1, 0})},
                        {far, {end.x, uv.min.y}, ColorAt({1, 1})},
                        {{rect.min.x, far.y}, uv.min, ColorAt({0, 1})}};
    painter.Quads(sprite ? sprite.GetTexture() : nullptr, corners);
  }
}

void Image::DrawSlices(Painter& painter, const Rect& rect) const {
  const auto& border = sprite.GetBorder();
  Vec2 own = sprite.Size();
  Rect uv = sprite.Uv();
  // A rectangle smaller than its borders squeezes them.
  float shrink =
      std::min({1 / pixelsPerUnitMultiplier, rect.size.x / std::max(1.f, border.left + border.right),
                rect.size.y / std::max(1.f, border.bottom + border.top)});
  float xs[] = {0, border.left * shrink, rect.size.x - border.right * shrink, rect.size.x};
  float ys[] = {0, border.bottom * shrink, rect.size.y - border.top * shrink, rect.size.y};
  float us[] = {0, border.left / own.x, 1 - border.right / own.x, 1};
  float vs[] = {1, 1 - border.bottom / own.y, border.top / own.y, 0};
  std::array<Vertex, 36> corners;
  size_t count = 0;
  auto corner = [&](int i, int j) -> Vertex {
    Vec2 at{xs[i], ys[j]};
    return {rect.min + at, uv.min + uv.size * Vec2{us[i], vs[j]},
            ColorAt({at.x / rect.size.x, at.y / rect.size.y})};
  };
  for (int j = 0; j < 3; ++j) {
    for (int i = 0; i < 3; ++i) {
      if ((i == 1 && j == 1 && !fillCenter) || xs[i + 1] <= xs[i] || ys[j + 1] <= ys[j]) continue;
      corners[count++] = corner(i, j);
      corners[count++] = corner(i + 1, j);
      corners[count++] = corner(i + 1, j + 1);
      corners[count++] = corner(i, j + 1);
    }
  }
  painter.Quads(sprite.GetTexture(), {corners.data(), count});
}

void Image::DrawFilled(Painter& painter, const Rect& rect) const {
  if (fillAmount <= 0) return;
  Rect uv = sprite ? sprite.Uv() : Rect{{0, 0}, {1, 1}};
  auto corner = [&](Vec2 share) -> Vertex {
    return {rect.min + rect.size * share, uv.min + uv.size * Vec2{share.x, 1 - share.y}, ColorAt(share)};
  };
  const auto& pixels = sprite ? sprite.GetTexture() : nullptr;
  if (fill < Fill::Clockwise) {
    Vec2 low{fill == Fill::Right ? 1 - fillAmount : 0, fill == Fill::Top ? 1 - fillAmount : 0};
    Vec2 high{fill == Fill::Left ? fillAmount : 1, fill == Fill::Bottom ? fillAmount : 1};
    Vertex corners[] = {corner(low), corner({high.x, low.y}), corner(high), corner({low.x, high.y})};
    return painter.Quads(pixels, corners);
  }
  // A pie of narrow pieces, each from the middle to the edge of the square.
  constexpr int pieces = 48;
  std::vector<Vertex> corners;
  auto onEdge = [&](float turn) {
    float angle = turn * 6.2831853f, x = std::sin(angle), y = std::cos(angle);
    if (fill == Fill::CounterClockwise) x = -x;
    float reach = 0.5f / std::max(std::abs(x), std::abs(y));
    return Vec2{0.5f + x * reach, 0.5f + y * reach};
  };
  for (int i = 0; i < pieces && float(i) / pieces < fillAmount; ++i) {
    Vertex middle = corner({0.5f, 0.5f});
    Vertex from = corner(onEdge(float(i) / pieces));
    Vertex to = corner(onEdge(std::min(fillAmount, float(i + 1) / pieces)));
    for (const Vertex& vertex : {middle, from, to, to}) corners.push_back(vertex);
  }
  painter.Quads(pixels, corners);
}

}  // namespace engine
