#pragma once

#include <memory>
#include <vector>

#include "engine/tree/Action.h"
#include "engine/tree/Task.h"

namespace engine {

class ComponentType;
template <class T, class Base>
class Description;
class LayoutPart;
class Node;
class Touchable;
class Visual;

// What a node does. Derive from it, override the steps that matter, and describe in Describe() what templates
// may set and call. Steps of one kind run in the order in which the components were created.
class Component : public Object {
 public:
  ~Component() override;

  Node* const node;  // set before the constructor runs

  bool IsEnabled() const { return enabled; }
  void SetEnabled(bool on);
  // Switched on, as are its node and all above.
  bool IsRunning() const { return running; }
  double RunningSince() const { return runningSince; }  // in real time

  // Runs the task at once up to its first wait.
  TaskHandle Start(Task task);
  void StopTasks();
  // Calls of game time that end with this component; stop them by their handle.
  TaskHandle After(double seconds, Action action);
  TaskHandle Every(double first, double interval, Action action);

  static void Describe(Description<Component, void>& it);
  // The class as templates know it; none for a class that was never registered.
  const ComponentType* Type() const;
  // It stands inside another component's element: a command in its block.
  virtual void PlacedIn(Component& outer) {}

  // One of its tasks ended with a failure, which has been logged.
  virtual void TaskFailed() {}

  // What the engine asks of some components without knowing their class.
  virtual Visual* AsVisual() { return nullptr; }
  virtual LayoutPart* AsLayoutPart() { return nullptr; }
  virtual Touchable* AsTouchable() { return nullptr; }

 protected:
  Component();

  // Once, when the node is active for the first time; the whole template stands and is wired by then.
  virtual void Created() {}
  // At every activation, inside the call that activates.
  virtual void Enabled() {}
  // Once, before its first frame.
  virtual void Started() {}
  virtual void EachFrame();
  // After the tasks and each-frame steps of all.
  virtual void LateFrame();
  virtual void Disabled() {}
  virtual void Destroyed() {}

  // The app's window, told to every running component.
  virtual void FocusChanged(bool focused) {}
  virtual void PauseChanged(bool paused) {}

 private:
  friend class Lifecycle;
  friend class Node;
  friend class TaskRun;

  uint64_t order;
  double runningSince = 0;
  bool enabled = true;
  bool created = false, running = false, started = false, gone = false;
  bool wantsFrames = true, wantsLateFrames = true;  // until the step turns out not to be overridden
  std::vector<std::shared_ptr<TaskRun>> tasks;
};

}  // namespace engine
