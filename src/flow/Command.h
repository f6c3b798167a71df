#pragma once

#include <string>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"
#include "flow/Block.h"

namespace flow {

// One step of a block. It does its work in OnEnter and ends with Continue, there or later; until then the
// block waits. One that fails is logged and continued, also when it fails in a task of its own.
class Command : public engine::Component {
 public:
  static void Describe(engine::Description<Command, engine::Component>& it);

  virtual void OnEnter() { Continue(); }
  virtual void OnExit() {}
  virtual void OnStopExecuting() { StopTasks(); }
  virtual void OnReset() {}
  void Continue();

  // For authors and tools: what it does, in a line, and the colour of its kind.
  virtual std::string GetSummary() const;
  virtual engine::Color GetButtonColor() const { return {}; }
  virtual void GetConnectedBlocks(std::vector<Block*>& blocks) const {}

  // A number that stays the same in all versions of the story; saves hold it.
  int ItemId() const { return itemId; }
  Block* ParentBlock() const { return parentBlock; }
  Flowchart* GetFlowchart() const;
  bool isEnabled = true;

  void PlacedIn(engine::Component& outer) override;
  void TaskFailed() override { Continue(); }

 private:
  int itemId = 0;
  engine::Ref<Block> parentBlock;
};

}  // namespace flow
