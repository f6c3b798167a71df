#pragma once

#include "engine/layout/LayoutPart.h"
#include "engine/tree/Component.h"

namespace engine {

// Tells the groups and fitters what size its node wants, whatever it holds. Negative: no opinion.
class LayoutElement : public Component, public LayoutPart {
 public:
  static void Describe(Description<LayoutElement, Component>& it);

  void SetPreferred(Vec2 size);
  void SetMinimum(Vec2 size);
  void SetIgnored(bool on);

  LayoutPart* AsLayoutPart() override { return this; }
  float PreferredWidth() const override { return preferred.x; }
  float PreferredHeight(float) const override { return preferred.y; }
  Vec2 MinimumSize() const override { return minimum; }
  bool Decides() const override { return true; }
  bool IsIgnored() const override { return ignored; }

 private:
  Vec2 preferred{-1, -1}, minimum{-1, -1};
  bool ignored = false;
};

}  // namespace engine
