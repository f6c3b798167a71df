#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "story/lines/SpokenLine.h"

namespace vym {

// Speaks a line on the stage, in the box of whoever speaks.
class SayDialogEdit : public SpokenLine {
 public:
  static void Describe(engine::Description<SayDialogEdit, SpokenLine>& it);
  void OnEnter() override;
  static int ExpressionNumber(const std::string& name);

  // The player goes on from a line: what was shown for it leaves.
  static inline engine::PerLaunch<engine::Event<>> onSayDialogContinue;

 private:
  void ContinueStory();
  SayDialog* ChooseDialog(bool isThinking) const;
  void SetStage() const;
  bool IsThought() const;
  void ExpectNextLine() const;
};

}  // namespace vym
