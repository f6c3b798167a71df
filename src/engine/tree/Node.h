#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"

namespace engine {

// Look-ups see what is active; with Hidden::Too, also what is switched off.
enum class Hidden { No, Too };
// What stays when a node gets another parent: its own values, or its place on the screen.
enum class Keep { Values, Place };

// One thing of the tree: a name, a rectangle placed in its parent's, components and children. Pointers to
// nodes are for the moment; what is kept is kept as Ref<Node>.
//
// A node's units have their origin at its pivot, y up. Its rectangle lies between two anchors, given as
// shares of the parent's rectangle, plus sizeDelta; a parent without size makes anchoredPosition a plain
// position.
class Node final : public Object {
 public:
  // A new node stands last among its siblings; without a parent it is a root of the active scene.
  static Node* Create(std::string name, Node* parent = nullptr);
  ~Node() override;

  std::string name;
  std::string tag;

  // The tree. Parent is none for a root.
  Node* Parent() const;
  Node* Root();
  std::span<Node* const> Children() const { return children; }
  int ChildCount() const { return int(children.size()); }
  Node* Child(int index) const;  // none when there are fewer
  bool IsBelow(const Node* other) const;
  void SetParent(Node* parent, Keep keep = Keep::Values);
  int SiblingIndex() const;
  void SetSiblingIndex(int index);  // limited to what there is
  void MoveToFirst() { SetSiblingIndex(0); }
  void MoveToLast();
  void DestroyChildren();

  // Active: its own flag. ActiveInTree: all above are active too.
  bool IsActive() const { return active; }
  bool IsActiveInTree() const { return activeInTree; }
  void SetActive(bool on);

  // Components, in the order in which they were added.
  template <class T>
  T* Add() {
    return static_cast<T*>(AddComponent([](Node* node) -> Component* { return MakeComponent<T>(node); }));
  }
  std::span<Component* const> Components() const { return components; }
  template <class T>
  T* Get() const {
    for (Component* component : components) {
      if (T* found = As<T>(component)) return found;
    }
    return nullptr;
  }
  // For what cannot do without the other: throws when a template forgot it.
  template <class T>
  T* Need() const {
    if (T* found = Get<T>()) return found;
    throw MissingObject("'" + Path() + "' lacks a component that another one needs");
  }
  template <class T>
  T* GetOrAdd() {
    T* found = Get<T>();
    return found ? found : Add<T>();
  }
  // The first here or below, depth first, parents before children.
  template <class T>
  T* GetBelow(Hidden hidden = Hidden::No) const {
    if (hidden == Hidden::No && !activeInTree) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const Node* child : children) {
      if (T* found = child->GetBelow<T>(hidden)) return found;
    }
    return nullptr;
  }
  template <class T>
  std::vector<T*> AllBelow(Hidden hidden = Hidden::No) const {
    std::vector<T*> found;
    CollectBelow(hidden, found);
    return found;
  }
  // The nearest here or above.
  template <class T>
  T* GetAbove() const {
    for (const Node* at = this; at; at = at->Parent()) {
      if (T* found = at->Get<T>()) return found;
    }
    return nullptr;
  }

  // A path like "Anchor/TextPanel" from here; hidden nodes count.
  Node* Find(std::string_view path) const;
  // The first below with this name.
  Node* FindBelow(std::string_view name, Hidden hidden = Hidden::Too) const;
  // "Canvas/Mobile/Panel", for the log.
  std::string Path() const;

  // Placement. Setting one value changes only that one.
  Vec2 AnchorMin() const { return anchorMin; }
  Vec2 AnchorMax() const { return anchorMax; }
  void SetAnchors(Vec2 min, Vec2 max);
  Vec2 Pivot() const { return pivot; }
  void SetPivot(Vec2 pivot);
  Vec2 AnchoredPosition() const { return anchoredPosition; }
  void SetAnchoredPosition(Vec2 position);
  Vec2 SizeDelta() const { return sizeDelta; }
  void SetSizeDelta(Vec2 size);
  Vec2 Scale() const { return scale; }
  void SetScale(Vec2 scale);
  void SetScale(float both) { SetScale({both, both}); }
  // About the view axis, in degrees, against the clock.
  float Rotation() const { return rotation; }
  void SetRotation(float degrees);
  // About the vertical axis: at 90 degrees it is seen edge-on.
  float Turn() const { return turn; }
  void SetTurn(float degrees);
  // Kept for stored placements; nothing is drawn by it.
  float depth = 0;

  // What follows from the values above.
  Vec2 Size() const;
  Rect LocalRect() const;      // in its own units
  void SetSize(Vec2 size);     // whatever the anchors are
  Vec2 LocalPosition() const;  // from the parent's pivot
  void SetLocalPosition(Vec2 position);
  // World units: pixels of the game's screen for what is on a canvas, stage units for the rest.
  const Affine& World() const;
  Vec2 WorldPosition() const { return World() * Vec2{}; }
  void SetWorldPosition(Vec2 position);
  Rect WorldRect() const;  // upright, around its corners

  // Something that is drawn has changed.
  static void MarkChanged() { changed = true; }
  static inline bool changed = true;

 private:
  friend class Layout;
  friend class Lifecycle;
  friend class Scenes;

  explicit Node(std::string name);
  template <class T>
  static Component* MakeComponent(Node* node) {
    beingBuilt = node;
    return new T();
  }
  template <class T>
  static T* As(Component* component) {
    if constexpr (std::is_same_v<T, Component>) {
      return component;
    } else {
      return dynamic_cast<T*>(component);
    }
  }
  template <class T>
  void CollectBelow(Hidden hidden, std::vector<T*>& found) const {
    if (hidden == Hidden::No && !activeInTree) return;
    for (Component* component : components) {
      if (T* match = As<T>(component)) found.push_back(match);
    }
    for (const Node* child : children) child->CollectBelow(hidden, found);
  }
  Component* AddComponent(Component* (*make)(Node*));
  void MoveTo(Node* parent);
  void PlaceChanged();

  friend class Component;
  static inline Node* beingBuilt = nullptr;

  Node* parent = nullptr;
  std::vector<Node*> children;
  std::vector<Component*> components;
  bool active = true, activeInTree = false, isSceneRoot = false;
  int64_t shownBefore = 0;  // the first layout that saw it active

  Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, anchoredPosition, sizeDelta,
      scale{1, 1};
  float rotation = 0, turn = 0;
  mutable Affine world;
  mutable bool worldKnown = false;
};

// Takes effect once a frame, after the late steps; until then all still works, without layout or input.
void Destroy(Object* nodeOrComponent);
void Destroy(Object* nodeOrComponent, float afterSeconds);
// For the few who cannot wait: gone when the call returns.
void DestroyNow(Object* nodeOrComponent);

}  // namespace engine
