#pragma once

#include "engine/layout/LayoutGroup.h"
#include "engine/tree/Node.h"

namespace engine {

// Children in a row or a column.
class StackGroup : public LayoutGroup {
 public:
  static void Describe(Description<StackGroup, LayoutGroup>& it);

  float PreferredWidth() const override;
  float PreferredHeight(float width) const override;
  void ChangeSides() override;

 protected:
  explicit StackGroup(bool upright) : upright(upright) {}
  void Arrange() override;

 private:
  using Extents = std::vector<float>;
  // What the members would like, and what they get.
  Extents WishedWidths(const std::vector<Node*>& members) const;
  Extents WishedHeights(const std::vector<Node*>& members, const Extents& widths) const;
  Extents Widths(const std::vector<Node*>& members, float room) const;
  Extents Heights(const std::vector<Node*>& members, const Extents& widths, float room) const;
  Vec2 ScaleOf(const Node* child) const { return useScale ? child->Scale() : Vec2{1, 1}; }

  const bool upright;
  bool reverse = false;
  // Whether the group gives the size, or takes the child's own; whether free room is shared out.
  bool controlWidth = false, controlHeight = false, expandWidth = false, expandHeight = false;
  bool useScale = false;  // a child's scale counts as its size
};

class VerticalGroup : public StackGroup {
 public:
  static void Describe(Description<VerticalGroup, StackGroup>& it);
  VerticalGroup() : StackGroup(true) {}
};

class HorizontalGroup : public StackGroup {
 public:
  static void Describe(Description<HorizontalGroup, StackGroup>& it);
  HorizontalGroup() : StackGroup(false) {}
};

}  // namespace engine
