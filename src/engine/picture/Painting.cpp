#include "engine/picture/Painting.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

Rect Union(const Rect& a, const Rect& b) {
  Vec2 low{std::min(a.min.x, b.min.x), std::min(a.min.y, b.min.y)};
  Vec2 high{std::max(a.Max().x, b.Max().x), std::max(a.Max().y, b.Max().y)};
  return {low, high - low};
}

Rect BoundsOf(std::span<const Painting::Corner> points) {
  Vec2 low{points[0].x, points[0].y}, high = low;
  for (const Painting::Corner& point : points) {
    low = {std::min(low.x, point.x), std::min(low.y, point.y)};
    high = {std::max(high.x, point.x), std::max(high.y, point.y)};
  }
  return {low, high - low};
}

bool IsUpright(std::span<const Painting::Corner> quad) {
  return quad[0].x == quad[3].x && quad[1].x == quad[2].x && quad[0].y == quad[1].y && quad[2].y == quad[3].y;
}

bool Covers(const Rect& whole, const Rect& part) {
  return whole.min.x <= part.min.x && whole.min.y <= part.min.y && whole.Max().x >= part.Max().x &&
         whole.Max().y >= part.Max().y;
}

// Places that touch become one, and so do more than a few: drawing twice costs more than drawing too much.
void Add(std::vector<Rect>& places, Rect place) {
  constexpr size_t most = 4;
  for (size_t i = 0; i < places.size();) {
    if (places[i].Overlaps(place) || places.size() >= most) {
      place = Union(place, places[i]);
      places.erase(places.begin() + std::ptrdiff_t(i));
      i = 0;
    } else {
      ++i;
    }
  }
  places.push_back(place);
}

}  // namespace

void Painting::Begin(Vec2 nextScreen, const Color& nextBackground) {
  screen = nextScreen;
  background = nextBackground;
  corners.clear();
  pieces.clear();
  clips.clear();
}

void Painting::AddPiece(const std::shared_ptr<Texture>& texture, int clip, size_t first) {
  std::span<const Corner> own = std::span(corners).subspan(first);
  if (own.empty()) return;
  bool isShaped = false;
  Rect bounds = BoundsOf(own).Intersection(Within(clip));
  for (int at = clip; at >= 0; at = clips[size_t(at)].outer) isShaped |= clips[size_t(at)].hasShape;
  if (bounds.IsEmpty()) return corners.resize(first);
  bool isOpaque = !isShaped && texture->IsOpaque() &&
                  std::ranges::all_of(own, [](const Corner& corner) { return corner.a >= 1; });
  // All that lies below a piece as large as the screen is hidden, and may move unseen.
  if (isOpaque && own.size() == 4 && IsUpright(own) && Covers(bounds, {{}, screen})) {
    corners.erase(corners.begin(), corners.begin() + std::ptrdiff_t(first));
    pieces.clear();
    first = 0;
  }
  pieces.push_back({texture, clip, first, corners.size() - first, bounds, isOpaque});
}

int Painting::AddClip(const Clip& clip, int outer) {
  Rect bounds = clip.place.Around(clip.rect).Intersection(Within(outer));
  bool isUpright = clip.place.b == 0 && clip.place.c == 0;
  clips.push_back({clip, outer, bounds, !isUpright || clip.radius > 0 || clip.picture});
  return int(clips.size()) - 1;
}

// What has moved by less than anybody sees, or changed its colour so little, stays as it was drawn.
static bool LooksSame(const Painting::Corner& a, const Painting::Corner& b) {
  constexpr float pixels = 0.3f, light = 1 / 500.f;
  return std::abs(a.x - b.x) <= pixels && std::abs(a.y - b.y) <= pixels && a.u == b.u && a.v == b.v &&
         std::abs(a.r - b.r) <= light && std::abs(a.g - b.g) <= light && std::abs(a.b - b.b) <= light &&
         std::abs(a.a - b.a) <= light && a.grey == b.grey;
}

bool Painting::IsSame(Piece& piece, const Painting& before, const Piece& old) {
  if (piece.texture != old.texture || piece.corners != old.corners) {
    return false;
  }
  int clip = piece.clip, oldClip = old.clip;
  while (clip >= 0 && oldClip >= 0) {
    const Clipping &now = clips[size_t(clip)], &then = before.clips[size_t(oldClip)];
    if (now.clip != then.clip) return false;
    clip = now.outer;
    oldClip = then.outer;
  }
  if (clip != oldClip) return false;
  auto own = std::span(corners).subspan(piece.first, piece.corners);
  auto drawn = std::span(before.corners).subspan(old.first, old.corners);
  if (!std::ranges::equal(own, drawn, LooksSame)) return false;
  std::ranges::copy(drawn, own.begin());
  piece.bounds = old.bounds;
  return true;
}

void Painting::FindChanges(const Painting& before, std::vector<Rect>& changes) {
  changes.clear();
  if (before.screen != screen || before.background != background) return changes.push_back({{}, screen});
  const std::vector<Piece>& old = before.pieces;
  size_t first = 0, end = pieces.size(), oldEnd = old.size();
  while (first < std::min(end, oldEnd) && IsSame(pieces[first], before, old[first])) ++first;
  while (std::min(end, oldEnd) > first && IsSame(pieces[end - 1], before, old[oldEnd - 1])) --end, --oldEnd;
  // Between them, either some have changed, or others have come and gone.
  bool isPaired = end == oldEnd;
  for (size_t i = first; i < std::max(end, oldEnd); ++i) {
    if (isPaired && IsSame(pieces[i], before, old[i])) continue;
    if (i < end) Add(changes, pieces[i].bounds);
    if (i < oldEnd) Add(changes, old[i].bounds);
  }
}

}  // namespace engine
