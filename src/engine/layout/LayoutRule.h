#pragma once

#include "engine/layout/LayoutPart.h"
#include "engine/tree/Component.h"

namespace engine {

// A component that gives sizes and places: to its own node, or to the children. Derive from it and arrange.
class LayoutRule : public Component, public LayoutPart {
 public:
  static void Describe(Description<LayoutRule, Component>& it);
  LayoutPart* AsLayoutPart() final { return this; }

 protected:
  virtual void Arrange() = 0;
  // It arranges anew whenever this has changed.
  virtual Vec2 WatchedSize() const;
  void Enabled() override;
  void Disabled() override;

 private:
  friend class Layout;
  bool IsDue() const;
  void Run();
  bool changed = true;
  Vec2 arrangedFor;
};

}  // namespace engine
