#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "flow/Command.h"
#include "flow/LocalizableText.h"
#include "story/menus/MenuDialogEdit.h"

namespace vym {

// Adds an answer to the menu and goes on, so that several of them in a row make one menu:
//   <MenuEdit targetBlock="Roof">Come up with me.</MenuEdit>
//   <MenuEdit targetBlock="Door" isCoinUnlock="true" coinsID="1">Not without the letter.</MenuEdit>
class MenuEdit : public flow::Command, public flow::LocalizableText {
 public:
  static void Describe(engine::Description<MenuEdit, flow::Command>& it);

  void OnEnter() override;
  void GetConnectedBlocks(std::vector<flow::Block*>& blocks) const override;
  std::string GetSummary() const override;
  engine::Color GetButtonColor() const override { return {0.72156864f, 0.8235294f, 0.92156863f, 1}; }

  // With its hint behind "_".
  std::string GetStandardText() const override { return hasHint ? text + "_" + hint_text : text; }
  void SetStandardText(const std::string& standard) override;
  std::string GetDescription() const override { return description; }
  std::string GetStringId() const override;

  bool IsPaid() const { return isCoinUnlock && coinsID != 0; }

 private:
  bool IsHidden() const;
  // Yes, no, or the name of a variable that says so.
  bool IsTrue(const std::string& condition) const;
  void CountPaidScreen() const;
  void AddTo(MenuDialogEdit& menu) const;

  std::string text = "Option Text", hint_text = "Option Text", description;
  engine::Ref<flow::Block> targetBlock;
  bool hideIfVisited = false;
  std::string interactable = "true", hideThisOption = "false";
  engine::Ref<MenuDialogEdit> setMenuDialog;
  bool isCoinUnlock = false, isParallel = false, hasHint = false, isAdLockedFreeOption = false;
  int coinsID = 0, parallelID = 0, costIndex = 0, DressupEventIndex = 0;
  std::string buttonName = "auto";

  // The last menu whose paid answers were counted.
  static inline engine::PerLaunch<std::string> lastSceneID;
};

}  // namespace vym
