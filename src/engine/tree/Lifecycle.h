#pragma once

#include <vector>

#include "engine/tree/Node.h"

namespace engine {

// Components that get one kind of step, in the order of their creation. The list may change while it runs:
// who joins meanwhile waits for the next time, who leaves is skipped.
class StepList {
 public:
  void Join(Component* component);
  void Leave(Component* component);
  template <class Step>
  void Run(Step step) {
    TakeIn();
    ++running;
    for (size_t i = 0, count = members.size(); i < count; ++i) {
      if (members[i].component) step(*members[i].component);
    }
    --running;
  }

 private:
  struct Member {
    uint64_t order;
    Component* component;  // none once it has left
  };
  using Members = std::vector<Member>;  // sorted by order
  static Members::iterator Find(Members& members, uint64_t order);
  void TakeIn();

  Members members, joining;
  bool gaps = false;
  int running = 0;
};

// Runs the steps of all components; used by the app, the scenes and nodes only.
class Lifecycle {
 public:
  static void Starts();
  static void EachFrames();
  static void LateFrames();
  static void Destructions();
  // Gives back the memory of what is gone; only when no code of the game is running.
  static void Sweep();

  // A node that stands nowhere yet, or in such a one: nothing of it wakes before it enters the tree.
  static Node* NewNode(std::string name, Node* parent);
  static void Enter(Node* node, Node* parent);
  // Brings a subtree's components in line with its active flags.
  static void Refresh(Node* node);
  static void Refresh(Component* component);
  // Whole trees at once: every disable step comes before the first destruction.
  static void DestroyNow(std::span<Node* const> nodes);
  static void DestroyNow(Component* component);
  static void Mark(Object* object);

  static uint64_t Order(const Component* component) { return component->order; }

  static void FocusChanged(bool focused);
  static void PauseChanged(bool paused);

 private:
  struct State;
  static State& Current();
  static void Stop(Component* component);
  static void Finish(Component* component);
  template <class Step>
  static void TellAll(Step step);
};

}  // namespace engine
