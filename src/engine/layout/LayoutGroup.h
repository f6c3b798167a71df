#pragma once

#include <vector>

#include "engine/layout/Align.h"
#include "engine/layout/HasSides.h"
#include "engine/layout/LayoutRule.h"
#include "engine/template/FieldText.h"

namespace engine {

// Space inside a rectangle's sides; a negative one lets things stand out.
struct Padding {
  float left = 0, top = 0, right = 0, bottom = 0;
  Vec2 Size() const { return {left + right, top + bottom}; }
  bool operator==(const Padding&) const = default;
};
template <>
struct FieldText<Padding> {
  static Padding Read(std::string_view text);  // one number, or left top right bottom
};

// Places the children of its node. What is hidden, dying or ignored is left out.
class LayoutGroup : public LayoutRule, public HasSides {
 public:
  static void Describe(Description<LayoutGroup, LayoutRule>& it);

  const Padding& GetPadding() const { return padding; }
  void SetPadding(const Padding& next);
  Vec2 Spacing() const { return spacing; }
  void SetSpacing(Vec2 next);
  void SetAlign(Align next);
  void ChangeSides() override;

 protected:
  std::vector<Node*> Members() const;
  // How much of the free room lies to the left of the things and above them.
  Vec2 AlignShare() const { return ShareOf(align); }
  // Where things of this size begin, from the left and from the top.
  Vec2 StartFor(Vec2 thingsSize) const;
  // Puts a child's upper left corner at a place counted from the upper left one of this node.
  void Place(Node* child, Vec2 corner, Vec2 size, Vec2 scale = {1, 1}) const;

  Padding padding;
  Vec2 spacing;
  Align align = Align::UpperLeft;
};

}  // namespace engine
