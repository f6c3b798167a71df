#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

// A place, size or direction in the plane; y grows upwards.
struct Vec2 {
  float x = 0, y = 0;

  Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
  Vec2 operator*(float f) const { return {x * f, y * f}; }
  Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
  Vec2 operator/(float f) const { return {x / f, y / f}; }
  Vec2 operator-() const { return {-x, -y}; }
  Vec2& operator+=(Vec2 o) { return *this = *this + o; }
  Vec2& operator-=(Vec2 o) { return *this = *this - o; }
  bool operator==(const Vec2&) const = default;
  float Length() const { return std::hypot(x, y); }
};

// Stored placements have three numbers; the third only sorts and scales with the others.
struct Vec3 {
  float x = 0, y = 0, z = 0;

  Vec3() = default;
  Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
  operator Vec2() const { return {x, y}; }
  bool operator==(const Vec3&) const = default;
};

template <class T>
T Mix(const T& from, const T& to, float share) {
  return from + (to - from) * share;
}

// An upright rectangle: its lower left corner and its size.
struct Rect {
  Vec2 min, size;

  Vec2 Max() const { return min + size; }
  Vec2 Center() const { return min + size * 0.5f; }
  bool IsEmpty() const { return !(size.x > 0 && size.y > 0); }  // also when it is no number
  bool Contains(Vec2 p) const {
    return p.x >= min.x && p.y >= min.y && p.x < min.x + size.x && p.y < min.y + size.y;
  }
  bool Overlaps(const Rect& o) const {
    return min.x < o.min.x + o.size.x && o.min.x < min.x + size.x && min.y < o.min.y + o.size.y &&
           o.min.y < min.y + size.y;
  }
  Rect Intersection(const Rect& o) const {
    Vec2 low{std::max(min.x, o.min.x), std::max(min.y, o.min.y)};
    Vec2 high{std::min(Max().x, o.Max().x), std::min(Max().y, o.Max().y)};
    return {low, {std::max(0.f, high.x - low.x), std::max(0.f, high.y - low.y)}};
  }
  bool operator==(const Rect&) const = default;
};

// Red, green, blue and opacity from 0 to 1, not premultiplied.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  static constexpr Color FromBytes(uint32_t rgba) {
    return {((rgba >> 24) & 255) / 255.f, ((rgba >> 16) & 255) / 255.f, ((rgba >> 8) & 255) / 255.f,
            (rgba & 255) / 255.f};
  }
  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  Color operator*(float f) const { return {r * f, g * f, b * f, a * f}; }
  Color operator+(const Color& o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
  Color operator-(const Color& o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
  bool operator==(const Color&) const = default;
};

// Takes places from one node's units to another's: x' = a x + c y + tx, y' = b x + d y + ty.
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  static Affine Placed(Vec2 at, Vec2 scale = {1, 1}, float degrees = 0) {
    float r = degrees * 0.017453292519943295f, cos = degrees == 0 ? 1 : std::cos(r),
          sin = degrees == 0 ? 0 : std::sin(r);
    return {cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, at.x, at.y};
  }
  Affine operator*(const Affine& o) const {
    return {a * o.a + c * o.b, b * o.a + d * o.b,        a * o.c + c * o.d,
            b * o.c + d * o.d, a * o.tx + c * o.ty + tx, b * o.tx + d * o.ty + ty};
  }
  Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  // The upright rectangle around where this one comes to lie.
  Rect Around(const Rect& rect) const {
    Vec2 far = rect.Max(), low = *this * rect.min, high = low;
    for (Vec2 corner : {Vec2{far.x, rect.min.y}, far, Vec2{rect.min.x, far.y}}) {
      Vec2 p = *this * corner;
      low = {std::min(low.x, p.x), std::min(low.y, p.y)};
      high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low, high - low};
  }
  // A node with a scale of 0 has no inverse: everything then lies at its origin.
  Affine Inverse() const {
    float det = a * d - b * c;
    if (det == 0) return {0, 0, 0, 0, 0, 0};
    float i = 1 / det;
    return {d * i, -b * i, -c * i, a * i, (c * ty - d * tx) * i, (b * tx - a * ty) * i};
  }
  Vec2 Scale() const { return {std::hypot(a, b), std::hypot(c, d)}; }
  bool operator==(const Affine&) const = default;
};

}  // namespace engine
