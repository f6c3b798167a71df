/*
 * Links nodes into a tree, works out where each stands and leaves waking and destruction to
 * Lifecycle. Moves edit the parent's child list and report to Layout; placement setters store a
 * value and mark cached world transforms as stale, which World computes again on demand. The
 * member parent may be a scene's hidden root, where Parent() gives none, so sibling and transform
 * code uses the member.
 */
#include "engine/tree/Node.h"

#include "engine/app/Log.h"
#include "engine/layout/Layout.h"
#include "engine/tree/Lifecycle.h"
#include "engine/tree/Scenes.h"

namespace engine {

Node::Node(std::string name) : name(std::move(name)) {}

Node::~Node() = default;

Node* Node::Create(std::string name, Node* parent) {
  Node* node = Lifecycle::NewNode(std::move(name), nullptr);
  Lifecycle::Enter(node, parent);
  return node;
}

// --- The tree

Node* Node::Parent() const { return parent && !parent->isSceneRoot ? parent : nullptr; }

Node* Node::Root() {
  Node* at = this;
  while (Node* above = at->Parent()) at = above;
  return at;
}

Node* Node::Child(int index) const {
  return index >= 0 && index < ChildCount() ? children[size_t(index)] : nullptr;
}

bool Node::IsBelow(const Node* other) const {
  for (const Node* at = Parent(); at; at = at->Parent()) {
    if (at == other) return true;
  }
  return false;
}

void Node::MoveTo(Node* next) {
  if (parent) {
    std::erase(parent->children, this);
    Layout::Changed(Parent());
  }
  parent = next;
  if (next) next->children.push_back(this);
  Layout::Changed(Parent());
  PlaceChanged();
}

void Node::SetParent(Node* next, Keep keep) {
  if (next == this || (next && next->IsBelow(this))) {
    Log::Error("'{}' cannot stand below itself", Path());
    return;
  }
  Affine place = World();
  Vec2 size = Size();
  // With no parent given it goes below the active scene's root, so the member parent is set from
  // here on.
  MoveTo(next ? next : Scenes::RootOfActive());
  if (keep == Keep::Place) {
    Affine local = parent->World().Inverse() * place;
    scale = local.Scale();
    // A mirrored node has a negative determinant. With a = -2, b = c = 0 and d = 1 it is -2:
    // scale.x changes sign, and atan2 gets (0, 2) and gives 0 degrees, where without the mirror
    // factor it would give 180.
    if (local.a * local.d - local.b * local.c < 0) scale.x = -scale.x;
    float mirror = scale.x < 0 ? -1.f : 1.f;
    rotation = std::atan2(local.b * mirror, local.a * mirror) * 57.29577951308232f;
    // World() already contained the narrowing by turn, so it is now part of scale and must not
    // count twice.
    turn = 0;
    SetSize(size);
    SetLocalPosition({local.tx, local.ty});
  }
  Lifecycle::Refresh(this);
}

int Node::SiblingIndex() const {
  if (!parent) return 0;
  return int(std::find(parent->children.begin(), parent->children.end(), this) - parent->children.begin());
}

void Node::SetSiblingIndex(int index) {
  if (!parent) return;
  auto& siblings = parent->children;
  std::erase(siblings, this);
  // The index counts among the others: A in A, B, C set to 1 gives B, A, C. MoveToLast passes 3
  // there, which is limited to 2, the end.
  siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), this);
  Layout::Changed(Parent());
  MarkChanged();
}

void Node::MoveToLast() {
  if (parent) SetSiblingIndex(int(parent->children.size()));
}

void Node::DestroyChildren() {
  for (Node* child : children) Destroy(child);
}

void Node::SetActive(bool on) {
  active = on;
  Lifecycle::Refresh(this);
}

// --- Components

Component* Node::AddComponent(Component* (*make)(Node*)) {
  Component* component = make(this);
  // Listed before Refresh, so that Get finds it when it wakes; during its constructor it is not
  // found yet.
  components.push_back(component);
  Lifecycle::Refresh(component);
  return component;
}

// --- Look-ups

Node* Node::Find(std::string_view path) const {
  const Node* at = this;
  while (at && !path.empty()) {
    size_t slash = path.find('/');
    std::string_view step = path.substr(0, slash);
    path = slash == path.npos ? std::string_view() : path.substr(slash + 1);
    // Takes the first child of that name and never goes back: with two children A, the path A/B
    // gives none when only the second has a B. An empty path gives this node.
    auto found =
        std::find_if(at->children.begin(), at->children.end(), [&](Node* n) { return n->name == step; });
    at = found == at->children.end() ? nullptr : *found;
  }
  return const_cast<Node*>(at);
}

Node* Node::FindBelow(std::string_view wanted, Hidden hidden) const {
  for (Node* child : children) {
    if (hidden == Hidden::No && !child->activeInTree) continue;
    if (child->name == wanted) return child;
    if (Node* found = child->FindBelow(wanted, hidden)) return found;
  }
  return nullptr;
}

std::string Node::Path() const {
  const Node* above = Parent();
  return above ? above->Path() + "/" + name : name;
}

// --- Placement

// What lies below is placed by this, so it is out of date as well; it already is where this was.
void Node::PlaceChanged() {
  MarkChanged();
  if (!worldKnown) return;
  worldKnown = false;
  for (Node* child : children) child->PlaceChanged();
}

template <class T>
static bool Change(T& value, const T& next) {
  if (value == next) return false;
  value = next;
  return true;
}

void Node::SetAnchors(Vec2 min, Vec2 max) {
  // Kept in a variable, as the second value must be stored even when the first has changed.
  bool changed = Change(anchorMin, min);
  if (!Change(anchorMax, max) && !changed) return;
  PlaceChanged();
  Layout::Changed(Parent());
}
void Node::SetPivot(Vec2 next) {
  if (Change(pivot, next)) PlaceChanged();
}
void Node::SetAnchoredPosition(Vec2 next) {
  if (Change(anchoredPosition, next)) PlaceChanged();
}
void Node::SetSizeDelta(Vec2 next) {
  if (!Change(sizeDelta, next)) return;
  PlaceChanged();
  Layout::Changed(Parent());
}
void Node::SetScale(Vec2 next) {
  if (Change(scale, next)) PlaceChanged();
}
void Node::SetRotation(float degrees) {
  if (Change(rotation, degrees)) PlaceChanged();
}
void Node::SetTurn(float degrees) {
  if (Change(turn, degrees)) PlaceChanged();
}

Vec2 Node::Size() const {
  if (anchorMin == anchorMax || !parent) return sizeDelta;
  return parent->Size() * (anchorMax - anchorMin) + sizeDelta;
}

Rect Node::LocalRect() const {
  Vec2 size = Size();
  return {-(size * pivot), size};
}

// The parent's share stays: in a parent 200 wide, with anchors 0 and 1 and a delta of -20, Size is
// 180; asking for 100 makes the delta -20 + 100 - 180 = -100.
void Node::SetSize(Vec2 size) { SetSizeDelta(sizeDelta + size - Size()); }

// Where anchoredPosition counts from, seen from the parent's pivot.
static Vec2 AnchorPoint(const Node* parent, Vec2 min, Vec2 max, Vec2 pivot) {
  if (!parent) return {};
  Rect rect = parent->LocalRect();
  // A parent 200 wide with pivot 0.5 starts at -100; anchors 0 and 1 and an own pivot of 0.25 give
  // -100 + 200 * 0.25 = -50.
  return rect.min + rect.size * (min + (max - min) * pivot);
}

Vec2 Node::LocalPosition() const {
  return AnchorPoint(parent, anchorMin, anchorMax, pivot) + anchoredPosition;
}

void Node::SetLocalPosition(Vec2 position) {
  SetAnchoredPosition(position - AnchorPoint(parent, anchorMin, anchorMax, pivot));
}

const Affine& Node::World() const {
  if (!worldKnown) {
    float edge = turn == 0 ? 1 : std::cos(turn * 0.017453292519943295f);
    Affine local = Affine::Placed(LocalPosition(), {scale.x * edge, scale.y}, rotation);
    // Asking the parent first means that a known node has only known ones above it; PlaceChanged
    // relies on that when it stops at a stale one.
    world = parent ? parent->World() * local : local;
    worldKnown = true;
  }
  return world;
}

void Node::SetWorldPosition(Vec2 position) {
  SetLocalPosition(parent ? parent->World().Inverse() * position : position);
}

Rect Node::WorldRect() const { return World().Around(LocalRect()); }

// --- Destruction

void Destroy(Object* object) { Lifecycle::Mark(object); }

static Task DestroyLater(Ref<Object> object, float seconds) {
  // At once when it is hidden meanwhile.
  struct Goes {
    Ref<Object> object;
    // Runs after the wait, and also when the coroutine is dropped during it.
    ~Goes() { Destroy(object.Get()); }
  } last{object};
  co_await Seconds(seconds);
}

void Destroy(Object* object, float afterSeconds) {
  Component* host = dynamic_cast<Component*>(object);
  if (auto* node = dynamic_cast<Node*>(object); node && !node->Components().empty())
    host = node->Components()[0];
  // A running component must carry the wait: the object itself or the node's first one. Otherwise
  // the delay is dropped and the object is marked at once.
  if (host && host->IsRunning()) {
    host->Start(DestroyLater(object, afterSeconds));
  } else {
    Destroy(object);
  }
}

void DestroyNow(Object* object) {
  if (auto* node = dynamic_cast<Node*>(object)) {
    Lifecycle::DestroyNow(std::span(&node, 1));
  } else if (auto* component = dynamic_cast<Component*>(object)) {
    Lifecycle::DestroyNow(component);
  }
}

}  // namespace engine
