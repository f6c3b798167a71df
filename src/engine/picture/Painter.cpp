#include "engine/picture/Painter.h"

namespace engine {

float Painter::PixelsPerUnit() const {
  Vec2 scale = place.Scale();
  return std::max(scale.x, scale.y) * pixels;
}

void Painter::Quads(const std::shared_ptr<Texture>& texture, std::span<const Vertex> vertices) {
  size_t first = painting->corners.size();
  for (const Vertex& vertex : vertices) Add(vertex, vertex.color.a * alpha);
  bool isTurned = std::abs(place.b) > 0.0001f || std::abs(place.c) > 0.0001f;
  if (isTurned && !(texture && texture->GetFormat() == Texture::Format::Alpha)) Soften(vertices);
  painting->AddPiece(texture ? texture : white, clip, first);
}

void Painter::Add(const Vertex& vertex, float opacity) {
  Vec2 at = place * vertex.at;
  painting->corners.push_back({at.x, at.y, vertex.uv.x, vertex.uv.y, vertex.color.r * opacity,
                               vertex.color.g * opacity, vertex.color.b * opacity, opacity, grey});
}

// Slanting edges would be stairs: around the whole, it fades within a pixel.
void Painter::Soften(std::span<const Vertex> vertices) {
  if (vertices.empty()) return;
  Vec2 low = vertices[0].at, high = low;
  for (const Vertex& vertex : vertices) {
    low = {std::min(low.x, vertex.at.x), std::min(low.y, vertex.at.y)};
    high = {std::max(high.x, vertex.at.x), std::max(high.y, vertex.at.y)};
  }
  float pixel = 1 / std::max(PixelsPerUnit(), 0.0001f);
  for (size_t i = 0; i < vertices.size(); ++i) {
    const Vertex &from = vertices[i], &to = vertices[i % 4 == 3 ? i - 3 : i + 1];
    Vec2 out;
    if (from.at.x == to.at.x) out.x = from.at.x == low.x ? -pixel : from.at.x == high.x ? pixel : 0;
    if (from.at.y == to.at.y) out.y = from.at.y == low.y ? -pixel : from.at.y == high.y ? pixel : 0;
    if (out == Vec2()) continue;
    Add(from, from.color.a * alpha);
    Add(to, to.color.a * alpha);
    Add({to.at + out, to.uv, to.color}, 0);
    Add({from.at + out, from.uv, from.color}, 0);
  }
}

}  // namespace engine
