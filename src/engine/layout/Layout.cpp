#include "engine/layout/Layout.h"

#include "engine/layout/LayoutRule.h"

namespace engine {

namespace {

// Sizes that depend on each other settle within a few rounds; ones that never agree stop there.
constexpr int mostRounds = 8;

int Depth(const Node* node) {
  int depth = 0;
  while ((node = node->Parent())) ++depth;
  return depth;
}

// The largest answer of the node's parts, unless one decides.
template <class Ask>
float Answer(const Node* node, Ask ask) {
  float answer = -1;
  for (Component* component : node->Components()) {
    LayoutPart* part = component->IsEnabled() && !component->IsDying() ? component->AsLayoutPart() : nullptr;
    if (!part) continue;
    float own = ask(*part);
    if (own >= 0 && part->Decides()) return own;
    answer = std::max(answer, own);
  }
  return answer;
}

}  // namespace

float Layout::PreferredWidth(const Node* node) {
  return std::max(Answer(node, [](const LayoutPart& part) { return part.PreferredWidth(); }),
                  MinimumSize(node).x);
}

float Layout::PreferredHeight(const Node* node, float width) {
  return std::max(Answer(node, [width](const LayoutPart& part) { return part.PreferredHeight(width); }),
                  MinimumSize(node).y);
}

Vec2 Layout::MinimumSize(const Node* node) {
  return {Answer(node, [](const LayoutPart& part) { return part.MinimumSize().x; }),
          Answer(node, [](const LayoutPart& part) { return part.MinimumSize().y; })};
}

void Layout::Changed(const Node* node) {
  // A group's own wishes follow from what is below it, so all groups above are asked again.
  for (const Node* at = node; at && at != now->arranging; at = at->Parent()) {
    bool takesPart = at == node;
    for (Component* component : at->Components()) {
      LayoutPart* part = component->AsLayoutPart();
      if (auto* rule = dynamic_cast<LayoutRule*>(part)) rule->changed = true;
      takesPart |= part != nullptr;
    }
    if (!takesPart) return;
  }
}

void Layout::Update() {
  std::vector<LayoutRule*> due;
  for (int round = 0; round < mostRounds; ++round) {
    due.clear();
    for (LayoutRule* rule : now->rules) {
      if (rule->IsDue()) due.push_back(rule);
    }
    if (due.empty()) break;
    // Parents first: what they give is what their children have to arrange.
    std::stable_sort(due.begin(), due.end(),
                     [](LayoutRule* a, LayoutRule* b) { return Depth(a->node) < Depth(b->node); });
    for (LayoutRule* rule : due) rule->Run();
  }
  ++now->count;
}

void Layout::Update(Node* top) {
  auto run = [](auto& self, Node* node, bool all) -> bool {
    bool any = false;
    for (Component* component : node->Components()) {
      auto* rule = component->IsEnabled() ? dynamic_cast<LayoutRule*>(component->AsLayoutPart()) : nullptr;
      if (!rule || !(all || rule->IsDue())) continue;
      rule->Run();
      any = true;
    }
    for (Node* child : node->Children()) {
      if (child->IsActive() && !child->IsDying()) any |= self(self, child, all);
    }
    return any;
  };
  run(run, top, true);
  for (int round = 1; round < mostRounds && run(run, top, false); ++round) {
  }
}

}  // namespace engine
