#pragma once

#include <array>

#include "engine/layout/HasSides.h"
#include "engine/layout/LayoutPart.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/Visual.h"
#include "engine/tree/Node.h"

namespace engine {

// A picture that fills its node's rectangle; one with a border is drawn as a nine-slice. Without a picture it
// is a plain surface in its colour.
class Image : public Visual, public LayoutPart, public HasSides {
 public:
  enum class Fill { None, Left, Right, Bottom, Top, Clockwise, CounterClockwise };
  static void Describe(Description<Image, Visual>& it);

  const Sprite& GetSprite() const { return sprite; }
  void SetSprite(const Sprite& next) { Set(sprite, next); }
  void SetKeepAspect(bool keep) { Set(keepAspect, keep); }
  // How much larger or smaller the kept border of a nine-slice gets: 2 halves it.
  void SetPixelsPerUnitMultiplier(float multiplier) { Set(pixelsPerUnitMultiplier, multiplier); }
  float PixelsPerUnitMultiplier() const { return pixelsPerUnitMultiplier; }
  // Shows only this share of it, from the side that fill names; clockwise it begins at the top.
  void SetFillAmount(float share) { Set(fillAmount, std::clamp(share, 0.f, 1.f)); }
  float FillAmount() const { return fillAmount; }
  void SetGrey(float share) { Set(grey, share); }
  // A second colour at the lower end, or with sideways at the right one.
  void SetGradient(std::optional<Color> end) { Set(gradient, end); }
  // Gives the node the picture's own size.
  void SetNativeSize();

  void ChangeSides() override;

  void ReadAhead() override { sprite.ReadAhead(); }
  void Draw(Painter& painter) override;
  LayoutPart* AsLayoutPart() override { return this; }
  float PreferredWidth() const override { return sprite ? sprite.Size().x / pixelsPerUnitMultiplier : -1; }
  float PreferredHeight(float) const override {
    return sprite ? sprite.Size().y / pixelsPerUnitMultiplier : -1;
  }

 private:
  template <class T>
  void Set(T& value, const T& next) {
    if (value == next) return;
    value = next;
    Node::MarkChanged();
  }
  Rect Placed() const;
  struct Slice {
    float from, to, uvFrom, uvTo;
  };
  struct Slices {
    std::array<Slice, 3> x{{{0, 0, 0, 0}, {0, 1, 0, 1}, {1, 1, 1, 1}}}, y = x;
  };
  Slices SlicesIn(Vec2 size) const;
  static std::array<Slice, 3> Cut(float size, float own, float low, float high, float scale);
  static void Keep(std::array<Slice, 3>& slices, float from, float to);
  void DrawPie(Painter& painter, const Rect& rect) const;
  Color ColorAt(Vec2 share) const;

  Sprite sprite;
  bool keepAspect = false, sideways = false;
  bool comesLater = false;  // in lists: rather not seen for a moment than waited for
  bool turns = false;       // an arrow or a ribbon: it points the other way where one reads from the right
  bool flipped = false;     // left is right
  bool fillCenter = true;   // of a nine-slice
  float pixelsPerUnitMultiplier = 1, fillAmount = 1, grey = 0;
  Fill fill = Fill::None;
  std::optional<Color> gradient;
};

}  // namespace engine
