/*
 * Keeps enabled rules in the layout's list and decides when one runs: after a reported change, or
 * when the size it watches differs from the one it last arranged for.
 */
#include "engine/layout/LayoutRule.h"

#include "engine/app/Failure.h"
#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"

namespace engine {

void LayoutRule::Describe(Description<LayoutRule, Component>& it) {}
REGISTER(LayoutRule);

void LayoutRule::Enabled() {
  Layout::now->rules.push_back(this);
  Layout::Changed(node);
}

void LayoutRule::Disabled() {
  std::erase(Layout::now->rules, this);
  Layout::Changed(node);
}

Vec2 LayoutRule::WatchedSize() const { return node->Size(); }

bool LayoutRule::IsDue() const { return changed || WatchedSize() != arrangedFor; }

void LayoutRule::Run() {
  // Layout::Changed stops climbing at this node, so a rule's own placing does not mark it again.
  const Node* outer = std::exchange(Layout::now->arranging, node);
  Failure::Guard("layout", [&] { Arrange(); });
  Layout::now->arranging = outer;
  // Taken after arranging, because a rule may resize its own node and would otherwise be due
  // again.
  arrangedFor = WatchedSize();
  changed = false;
}

}  // namespace engine
