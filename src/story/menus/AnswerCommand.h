#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "flow/Command.h"
#include "flow/LocalizableText.h"

namespace vym {

class MenuChoice;
struct StoryOption;

// Adds an answer to a menu and goes on, so that several of them in a row make one menu.
class AnswerCommand : public flow::Command, public flow::LocalizableText {
 public:
  static void Describe(engine::Description<AnswerCommand, flow::Command>& it);

  void OnEnter() override;
  void GetConnectedBlocks(std::vector<flow::Block*>& blocks) const override;
  std::string GetSummary() const override;
  engine::Color GetButtonColor() const override { return {0.72156864f, 0.8235294f, 0.92156863f, 1}; }

  // With its hint behind "_".
  std::string GetStandardText() const override { return hasHint ? text + "_" + hint_text : text; }
  void SetStandardText(const std::string& standard) override;
  std::string GetDescription() const override { return description; }
  std::string GetStringId() const override;

  // How events name its menu.
  virtual std::string MenuType() const = 0;
  const flow::Block* Target() const { return targetBlock; }
  const std::string& ButtonName() const { return buttonName; }
  bool IsCoinUnlock() const { return isCoinUnlock; }
  int CostIndex() const { return costIndex; }
  bool IsPaid() const { return isCoinUnlock && coinsID != 0; }

 protected:
  // Where it goes to.
  virtual MenuChoice& Menu() const = 0;
  virtual void Complete(StoryOption& option) const {}

 private:
  bool IsHidden() const;
  // Yes, no, or the name of a variable that says so.
  bool IsTrue(const std::string& condition) const;
  void CountPaidScreen() const;
  StoryOption Option() const;

  std::string text = "Option Text", hint_text = "Option Text", description;
  engine::Ref<flow::Block> targetBlock;
  bool hideIfVisited = false;
  std::string interactable = "true", hideThisOption = "false";
  bool isCoinUnlock = false, isParallel = false, hasHint = false, isAdLockedFreeOption = false;
  int coinsID = 0, parallelID = 0, costIndex = 0;
  std::string buttonName = "auto";

  // The last menu whose paid answers were counted.
  static inline engine::PerLaunch<std::string> lastSceneID;
};

}  // namespace vym
