#pragma once

#include <string>
#include <vector>

#include "engine/tree/Component.h"

namespace flow {

class Command;
class Flowchart;

// Commands that run one after another. Each ends by continuing the block, at once or when it is done; the
// list may be changed while it runs.
class Block : public engine::Component {
 public:
  // What starts it by itself: the flowchart, a message, a save point that is loaded.
  enum class When { called, start, message, savePointLoaded };
  static void Describe(engine::Description<Block, engine::Component>& it);

  const std::string& Name() const { return blockName; }
  Flowchart* GetFlowchart() const;

  std::vector<engine::Ref<Command>> commandList;
  When when = When::called;
  std::string message;                     // the one that starts it
  std::vector<std::string> savePointKeys;  // those that start it

  // From the first command, or from another; the action runs when the block has come to its end. Nothing
  // happens while it runs already.
  bool StartExecution(int fromCommand = 0, engine::Action onComplete = {});
  // From the command after this one.
  bool StartAfter(Command* command);
  void Stop();
  // Goes on with what follows, when this is the command that the block now executes.
  void Continue(Command* from);
  // The next one is not the following, but this.
  void JumpTo(int command) { next = command; }

  bool IsExecuting() const { return executing; }
  int ExecutionCount() const { return executionCount; }
  Command* ActiveCommand() const { return current; }
  int IndexOf(const Command* command) const;  // -1 when it is not in the list

 private:
  void Run();
  engine::Task RunWhenLetGo();
  void End();

  std::string blockName;
  engine::Ref<Command> current;
  int next = 0, place = 0;  // place: where the current command stood, in case it is taken out
  bool executing = false, running = false, continued = false;
  int executionCount = 0;
  engine::TaskHandle waiting;  // for whoever holds the story
  engine::Action onComplete;
};

}  // namespace flow
