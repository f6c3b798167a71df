/*
 * Hands a component's requests on: switching goes to Lifecycle, tasks go to TaskRun, and timed
 * calls become small tasks of their own.
 */
#include "engine/tree/Component.h"

#include "engine/template/Describe.h"
#include "engine/tree/Lifecycle.h"
#include "engine/tree/TaskRun.h"

namespace engine {

static uint64_t componentsSoFar = 0;

// Node::beingBuilt must be set before this runs. The rising order is what Lifecycle sorts steps
// by.
Component::Component() : node(Node::beingBuilt), order(++componentsSoFar) {}

Component::~Component() = default;

void Component::SetEnabled(bool on) {
  enabled = on;
  Lifecycle::Refresh(this);
}

void Component::Describe(Description<Component, void>&) {}

const ComponentType* Component::Type() const { return ComponentType::Of(*this); }

// Only a class that does not override the step gets here, and then never again.
void Component::EachFrame() { wantsFrames = false; }
void Component::LateFrame() { wantsLateFrames = false; }

TaskHandle Component::Start(Task task) { return TaskRun::Begin(this, std::move(task)); }

void Component::StopTasks() {
  // A copy, so that the walk holds even if stopping a run changes the list.
  auto ending = tasks;
  for (const auto& run : ending) run->Stop();
}

static Task Call(double first, double interval, Action action) {
  co_await Seconds(first);
  action();
  while (interval > 0) {
    co_await Seconds(interval);
    action();
  }
}

TaskHandle Component::After(double seconds, Action action) {
  return Start(Call(seconds, 0, std::move(action)));
}

TaskHandle Component::Every(double first, double interval, Action action) {
  // An interval of 0 would end Call after its first action; the floor keeps it repeating.
  return Start(Call(first, std::max(interval, 1e-6), std::move(action)));
}

}  // namespace engine
