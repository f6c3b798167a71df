#pragma once

#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Node.h"

namespace engine {

class LayoutRule;

// Gives nodes the sizes and places that groups and fitters ask for: once a frame, and only where something
// has changed since.
class Layout {
 public:
  static void Update();
  // At once, with all below it, also while it is hidden.
  static void Update(Node* node);

  // What the node would like, or the groups above it must place it anew.
  static void Changed(const Node* node);

  static float PreferredWidth(const Node* node);
  static float PreferredHeight(const Node* node, float width);
  static Vec2 MinimumSize(const Node* node);

  // Whether it has been laid out since it was switched on.
  static bool Knows(const Node* node) { return node->shownBefore < now->count; }
  static int64_t Count() { return now->count; }

 private:
  friend class LayoutRule;
  struct State {
    std::vector<LayoutRule*> rules;   // the running ones
    const Node* arranging = nullptr;  // what happens right below it is its own doing
    int64_t count = 1;
  };
  static inline PerLaunch<State> now;
};

}  // namespace engine
