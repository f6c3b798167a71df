/*
 * Decides when the steps of components run and how nodes and components end. Refresh compares what
 * should be running with what is, and on a change enters the component in the frame lists and the
 * waiting starts, or stops it. Destruction has stages: Mark queues an object, Destructions works
 * through the queue, DestroyNow runs the last steps and moves objects to the gone list, and Sweep
 * frees them. Steps may switch, add or destroy things while a list is being walked, so the lists
 * hold Refs or leave gaps, and flags are set before the step that they guard.
 */
#include "engine/tree/Lifecycle.h"

#include "engine/app/Clock.h"
#include "engine/app/Failure.h"
#include "engine/app/PerLaunch.h"
#include "engine/layout/Layout.h"
#include "engine/tree/Scenes.h"

namespace engine {

// Everything that a launch has in its lists.
struct Lifecycle::State {
  StepList frames, lateFrames;
  std::vector<Ref<Component>> starts;
  std::vector<Ref<Object>> dying;
  std::vector<std::unique_ptr<Object>> gone;
};

Lifecycle::State& Lifecycle::Current() {
  static PerLaunch<State> state;
  return state;
}

// The newest component has the highest order, so the first test spares the search when it is added
// at the end.
StepList::Members::iterator StepList::Find(Members& members, uint64_t order) {
  if (members.empty() || members.back().order < order) return members.end();
  return std::lower_bound(members.begin(), members.end(), order,
                          [](const Member& member, uint64_t order) { return member.order < order; });
}

void StepList::Join(Component* component) {
  uint64_t order = Lifecycle::Order(component);
  auto place = Find(joining, order);
  if (place != joining.end() && place->order == order) {
    // It left and came back before TakeIn, so its emptied entry is filled again instead of
    // doubled.
    place->component = component;
  } else {
    joining.insert(place, {order, component});
  }
}

// Only empties the entry, since erasing would shift the members under a walk in progress; TakeIn
// closes the gaps later.
void StepList::Leave(Component* component) {
  for (Members* list : {&members, &joining}) {
    auto found = Find(*list, Lifecycle::Order(component));
    if (found != list->end() && found->component == component) found->component = nullptr;
  }
  gaps = true;
}

// Does nothing during a walk. Gaps must go before the merge, because a component that left and
// came back may have an empty entry in members and a live one in joining. With members 2, 5, 9 and
// joining 3, 7, middle is 3 and the merge gives 2, 3, 5, 7, 9.
void StepList::TakeIn() {
  if (running > 0) return;
  if (gaps) {
    std::erase_if(members, [](const Member& member) { return !member.component; });
    std::erase_if(joining, [](const Member& member) { return !member.component; });
    gaps = false;
  }
  if (joining.empty()) return;
  auto middle = std::ptrdiff_t(members.size());
  members.insert(members.end(), joining.begin(), joining.end());
  std::inplace_merge(members.begin(), members.begin() + middle, members.end(),
                     [](const Member& a, const Member& b) { return a.order < b.order; });
  joining.clear();
}

void Lifecycle::Starts() {
  auto& starts = Current().starts;
  // A started step may switch on more, which then starts in the same go.
  while (!starts.empty()) {
    std::vector<Ref<Component>> now;
    std::swap(now, starts);
    std::stable_sort(now.begin(), now.end(), [](const Ref<Component>& a, const Ref<Component>& b) {
      // Those already destroyed count as 0 and sort to the front, where the loop skips them.
      return (a ? a->order : 0) < (b ? b->order : 0);
    });
    for (const Ref<Component>& component : now) {
      // One switched off before its start is dropped here; Refresh enters it again when it is
      // switched on. If that left it in the list twice, started stops the second call.
      if (!component || !component->running || component->started) continue;
      component->started = true;
      Failure::Guard("started step", [&] { component->Started(); });
    }
  }
}

void Lifecycle::EachFrames() {
  Current().frames.Run([](Component& component) {
    Failure::Guard("frame step", [&] { component.EachFrame(); });
    // The base class's EachFrame clears wantsFrames, so a component without its own step costs one
    // call and then leaves the list.
    if (!component.wantsFrames) Current().frames.Leave(&component);
  });
}

void Lifecycle::LateFrames() {
  Current().lateFrames.Run([](Component& component) {
    Failure::Guard("late step", [&] { component.LateFrame(); });
    if (!component.wantsLateFrames) Current().lateFrames.Leave(&component);
  });
}

// The dying flag keeps an object from being queued twice. Nothing ends here yet; that waits for
// Destructions.
void Lifecycle::Mark(Object* object) {
  if (!object || object->dying) return;
  object->dying = true;
  Node::MarkChanged();
  if (auto* node = dynamic_cast<Node*>(object)) Layout::Changed(node->Parent());
  Current().dying.push_back(object);
}

void Lifecycle::Destructions() {
  auto& dying = Current().dying;
  // By index, since a step that marks more makes the vector grow and would invalidate iterators.
  // What is added is handled in the same pass.
  for (size_t i = 0; i < dying.size(); ++i) {  // the steps may destroy more
    if (Object* object = dying[i]) engine::DestroyNow(object);
  }
  dying.clear();
}

// Until this runs, destroyed objects still exist in memory, so a step that has just destroyed its
// own component can return.
void Lifecycle::Sweep() { Current().gone.clear(); }

Node* Lifecycle::NewNode(std::string name, Node* parent) {
  auto* node = new Node(std::move(name));
  if (parent) node->MoveTo(parent);
  return node;
}

void Lifecycle::Enter(Node* node, Node* parent) {
  node->MoveTo(parent ? parent : Scenes::RootOfActive());
  Refresh(node);
}

// Its destruction has been asked for, or that of something above.
static bool IsEnding(const Component* component) {
  if (component->IsDying()) return true;
  for (const Node* at = component->node; at; at = at->Parent()) {
    if (at->IsDying()) return true;
  }
  return false;
}

// Created needs only an active node, so it also runs for a component that is switched off; the
// rest needs enabled too. A component that is ending gets neither Created nor Enabled, but can
// still be stopped.
void Lifecycle::Refresh(Component* component) {
  Node* node = component->node;
  if (component->gone) return;
  if (node->activeInTree && !component->created && !IsEnding(component)) {
    component->created = true;
    Failure::Guard("created step", [&] { component->Created(); });
  }
  // The created step may have changed all of this.
  bool on = node->activeInTree && component->enabled && component->created && !component->gone;
  if (on == component->running) return;
  if (!on) return Stop(component);
  if (IsEnding(component)) return;
  component->running = true;
  component->runningSince = Clock::Real();
  if (component->wantsFrames) Current().frames.Join(component);
  if (component->wantsLateFrames) Current().lateFrames.Join(component);
  if (!component->started) Current().starts.push_back(component);
  Failure::Guard("enabled step", [&] { component->Enabled(); });
}

// running is cleared first, so a Disabled step that switches the component off again finds nothing
// to do. Tasks are stopped before that step.
void Lifecycle::Stop(Component* component) {
  component->running = false;
  Current().frames.Leave(component);
  Current().lateFrames.Leave(component);
  component->StopTasks();
  Failure::Guard("disabled step", [&] { component->Disabled(); });
}

void Lifecycle::Refresh(Node* top) {
  bool on = top->active && (top->isSceneRoot || (top->parent && top->parent->activeInTree));
  if (on == top->activeInTree) return;
  // All flags first: every step already sees the whole tree as it will be.
  std::vector<Ref<Component>> affected;
  // Lists a node's components before those of its children. A child that is itself inactive is
  // already off, so its whole branch is left alone.
  auto set = [&affected](auto& self, Node* node, bool on) -> void {
    if (node->activeInTree == on) return;
    node->activeInTree = on;
    if (on) node->shownBefore = Layout::Count();
    for (Component* component : node->components) affected.push_back(component);
    for (Node* child : node->children) self(self, child, on && child->active);
  };
  set(set, top, on);
  Node::MarkChanged();
  Layout::Changed(top->Parent());
  for (const Ref<Component>& component : affected) {
    // Reads the flags afresh, so a component that an earlier step has switched back gets no
    // needless step.
    if (component) Refresh(component.Get());
  }
}

// Ends a component whose disabled step has run.
void Lifecycle::Finish(Component* component) {
  if (component->gone) return;
  component->gone = true;
  // Destroyed is the counterpart of Created: a component whose node was never active gets neither.
  if (component->created) Failure::Guard("destroyed step", [&] { component->Destroyed(); });
  component->Forget();
}

void Lifecycle::DestroyNow(Component* component) {
  if (component->gone) return;
  component->dying = true;
  if (component->running) Stop(component);
  Finish(component);
  std::erase(component->node->components, component);
  Current().gone.emplace_back(component);
  Node::MarkChanged();
}

// Three passes: all tops are switched off, so their Disabled steps run first; then, top by top,
// Destroyed steps run through the whole branch while it still stands; then the branch is detached
// and put on the gone list. dying is set before Refresh so that no step can start something in the
// branch again.
void Lifecycle::DestroyNow(std::span<Node* const> nodes) {
  std::vector<Ref<Node>> tops(nodes.begin(), nodes.end());
  for (const Ref<Node>& top : tops) {
    if (!top) continue;
    top->dying = true;
    top->active = false;
    Refresh(top.Get());
  }
  auto end = [](auto& self, Node* node) -> void {
    // By index, as a Destroyed step may change these lists.
    for (size_t i = 0; i < node->components.size(); ++i) Finish(node->components[i]);
    for (size_t i = 0; i < node->children.size(); ++i) self(self, node->children[i]);
  };
  auto bury = [](auto& self, Node* node) -> void {
    for (Node* child : node->children) self(self, child);
    node->Forget();
    for (Component* component : node->components) Current().gone.emplace_back(component);
    Current().gone.emplace_back(node);
  };
  for (const Ref<Node>& top : tops) {
    if (!top) continue;
    end(end, top.Get());
    if (!top) continue;  // one of the steps destroyed it altogether
    Node* node = top.Get();
    if (node->parent) std::erase(node->parent->children, node);
    Layout::Changed(node->Parent());
    bury(bury, node);
  }
  Node::MarkChanged();
}

template <class Step>
void Lifecycle::TellAll(Step step) {
  for (Component* component : Scenes::FindAll<Component>()) {
    // Checked at its turn, since an earlier component's step may have stopped this one.
    if (component->running) Failure::Guard("notice of the window", [&] { step(*component); });
  }
}

void Lifecycle::FocusChanged(bool focused) {
  TellAll([focused](Component& component) { component.FocusChanged(focused); });
}
void Lifecycle::PauseChanged(bool paused) {
  TellAll([paused](Component& component) { component.PauseChanged(paused); });
}

}  // namespace engine
