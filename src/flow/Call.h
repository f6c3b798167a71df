#pragma once

#include "flow/Command.h"

namespace flow {

// Runs another block, of this flowchart or another, and goes on at once, when it is done, or not at all.
class Call : public Command {
 public:
  enum class Then { Stop, Continue, WaitUntilFinished };
  static void Describe(engine::Description<Call, Command>& it);
  void OnEnter() override;
  std::string GetSummary() const override;
  void GetConnectedBlocks(std::vector<Block*>& blocks) const override;

  engine::Ref<Block> target;
  Then then = Then::Stop;
};

}  // namespace flow
