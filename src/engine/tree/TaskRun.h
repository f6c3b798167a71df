#pragma once

#include <vector>

#include "engine/tree/Component.h"

namespace engine {

// A task that was started: what it waits for, and whose it is. Used by the engine only.
class TaskRun final : public std::enable_shared_from_this<TaskRun> {
 public:
  explicit TaskRun(Component* owner) : owner(owner) {}

  static TaskHandle Begin(Component* owner, Task task);
  // The two moments of a frame at which tasks go on.
  static void FrameTurn();
  static void EndOfFrameTurn();

  void Stop();
  bool IsOver() const { return over; }

 private:
  friend class Task;
  friend class Wait;
  friend struct Task::promise_type;

  struct State;
  static State& Current();
  void Resume();
  void End();
  bool IsDue();
  void WaitFor(Wait* wait, Task::Handle waiting);

  Ref<Component> owner;
  Task task;
  Task::Handle leaf;  // the innermost step, which waits
  Wait* wait = nullptr;
  int64_t dueFrame = 0;
  double dueTime = 0;
  bool onStack = false, stopped = false, over = false;
};

}  // namespace engine
