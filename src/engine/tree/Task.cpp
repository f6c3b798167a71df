#include "engine/tree/Task.h"

#include "engine/app/Clock.h"
#include "engine/app/Failure.h"
#include "engine/app/Log.h"
#include "engine/tree/Node.h"
#include "engine/tree/TaskRun.h"

namespace engine {

struct TaskRun::State {
  std::vector<std::shared_ptr<TaskRun>> all;
  int64_t endOfFrameSeen = -1;  // the frame whose end has had its turn
  bool someEnded = false;
};

TaskRun::State& TaskRun::Current() {
  static PerLaunch<State> state;
  return state;
}

TaskHandle TaskRun::Begin(Component* owner, Task task) {
  if (!task.coroutine) return {};
  const Object* runsOn = task.coroutine.promise().runsOn;
  if (runsOn && runsOn != owner && runsOn != owner->node) {
    throw std::logic_error("a component's own task was started on another component");
  }
  if (!owner->IsRunning()) {
    Log::Warning("a task was started on '{}', which is switched off", owner->node->Path());
    return {};
  }
  auto run = std::make_shared<TaskRun>(owner);
  run->task = std::move(task);
  run->leaf = run->task.coroutine;
  run->leaf.promise().run = run.get();
  owner->tasks.push_back(run);
  Current().all.push_back(run);
  run->Resume();
  return TaskHandle(run);
}

void TaskRun::Resume() {
  auto kept = shared_from_this();
  onStack = true;
  wait = nullptr;
  leaf.resume();
  onStack = false;
  if (stopped || task.coroutine.done()) End();
}

void TaskRun::Stop() {
  if (over || stopped) return;
  stopped = true;
  if (!onStack) End();
}

// Its clean-up runs here, while the owner still stands.
void TaskRun::End() {
  if (over) return;
  over = true;
  Current().someEnded = true;
  auto kept = shared_from_this();
  std::exception_ptr failure = task.coroutine.done() ? task.coroutine.promise().failure : nullptr;
  Failure::Guard("clean-up of a task", [this] { task = Task(); });
  if (Component* component = owner.Get()) std::erase(component->tasks, kept);
  if (!failure) return;
  Failure::Report("task", failure);
  if (Component* component = owner.Get()) component->TaskFailed();
}

void TaskRun::WaitFor(Wait* next, Task::Handle waiting) {
  wait = next;
  leaf = waiting;
  dueFrame = Clock::Frame() + 1;
  switch (next->until) {
    case Wait::Until::NextFrame:
      dueFrame = Clock::Frame() + std::max<int64_t>(1, int64_t(next->amount));
      break;
    case Wait::Until::EndOfFrame:
      dueFrame = Clock::Frame() + (Current().endOfFrameSeen == Clock::Frame());
      break;
    case Wait::Until::GameTime: dueTime = Clock::Game() + next->amount; break;
    case Wait::Until::RealTime: dueTime = Clock::Real() + next->amount; break;
    case Wait::Until::OtherTask: dueFrame = Clock::Frame(); break;
    case Wait::Until::Condition: break;
  }
}

bool TaskRun::IsDue() {
  constexpr double hair = 1e-7;  // what sixty additions of a sixtieth may lack
  if (!wait || Clock::Frame() < dueFrame) return false;
  switch (wait->until) {
    case Wait::Until::NextFrame: return true;
    case Wait::Until::EndOfFrame: return false;
    case Wait::Until::GameTime: return Clock::Game() >= dueTime - hair;
    case Wait::Until::RealTime: return Clock::Real() >= dueTime - hair;
    case Wait::Until::OtherTask:
    case Wait::Until::Condition: {
      bool holds = false;
      // A condition that fails ends its task like any other failure.
      if (!Failure::Guard("condition of a wait", [&] { holds = wait->Holds(); })) Stop();
      return holds && !over;
    }
  }
  return false;
}

void TaskRun::FrameTurn() {
  auto& all = Current().all;
  for (size_t i = 0, count = all.size(); i < count; ++i) {
    auto run = all[i];
    if (!run->over && !run->onStack && run->IsDue()) run->Resume();
  }
  // Who waited for a task that has just ended goes on in the same frame.
  while (std::exchange(Current().someEnded, false)) {
    for (size_t i = 0, count = all.size(); i < count; ++i) {
      auto run = all[i];
      if (run->over || run->onStack || !run->wait || run->wait->until != Wait::Until::OtherTask) continue;
      if (run->IsDue()) run->Resume();
    }
    std::erase_if(all, [](const auto& run) { return run->over && !run->onStack; });
  }
}

void TaskRun::EndOfFrameTurn() {
  Current().endOfFrameSeen = Clock::Frame();
  auto& all = Current().all;
  for (size_t i = 0, count = all.size(); i < count; ++i) {
    auto run = all[i];
    bool due = !run->over && !run->onStack && run->wait && run->wait->until == Wait::Until::EndOfFrame &&
               Clock::Frame() >= run->dueFrame;
    if (due) run->Resume();
  }
}

void Wait::await_suspend(Task::Handle waiting) {
  if (TaskRun* run = waiting.promise().run) run->WaitFor(this, waiting);
}

void TaskHandle::Stop() {
  if (auto known = run.lock()) known->Stop();
}

bool TaskHandle::IsRunning() const {
  auto known = run.lock();
  return known && !known->IsOver();
}

Task::Task(Task&& other) noexcept
    : coroutine(std::exchange(other.coroutine, nullptr)), byHand(std::move(other.byHand)) {}

Task& Task::operator=(Task&& other) noexcept {
  if (this == &other) return *this;
  auto old = std::exchange(coroutine, std::exchange(other.coroutine, nullptr));
  byHand = std::move(other.byHand);
  if (old) old.destroy();
  return *this;
}

Task::~Task() {
  if (coroutine) coroutine.destroy();
}

std::coroutine_handle<> Task::await_suspend(Handle caller) {
  TaskRun* run = caller.promise().run;
  const Object* runsOn = coroutine.promise().runsOn;
  Component* owner = run ? run->owner.Get() : nullptr;
  if (runsOn && owner && runsOn != owner && runsOn != owner->node) {
    throw std::logic_error("a step of a task belongs to another component: start it there");
  }
  coroutine.promise().caller = caller;
  coroutine.promise().run = run;
  return coroutine;
}

void Task::await_resume() {
  if (coroutine && coroutine.promise().failure) std::rethrow_exception(coroutine.promise().failure);
}

bool Task::Advance() {
  if (!coroutine || coroutine.done()) return false;
  if (!byHand) {
    byHand = std::make_shared<TaskRun>(nullptr);
    byHand->leaf = coroutine;
    coroutine.promise().run = byHand.get();
  }
  byHand->wait = nullptr;
  byHand->leaf.resume();
  if (!coroutine.done()) return true;
  if (coroutine.promise().failure) std::rethrow_exception(coroutine.promise().failure);
  return false;
}

Wait& Task::Yielded() const {
  static Wait none(Wait::Until::NextFrame, 1);
  return byHand && byHand->wait ? *byHand->wait : none;
}

}  // namespace engine
