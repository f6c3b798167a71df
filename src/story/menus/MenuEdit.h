#pragma once

#include "story/menus/AnswerCommand.h"
#include "story/menus/MenuDialogEdit.h"

namespace vym {

// An answer as text:
//   <MenuEdit targetBlock="Roof">Come up with me.</MenuEdit>
//   <MenuEdit targetBlock="Door" isCoinUnlock="true" coinsID="1">Not without the letter.</MenuEdit>
class MenuEdit : public AnswerCommand {
 public:
  static void Describe(engine::Description<MenuEdit, AnswerCommand>& it);
  std::string MenuType() const override { return "text"; }

 protected:
  MenuChoice& Menu() const override;
  void Complete(StoryOption& option) const override { option.DressupEventIndex = DressupEventIndex; }

 private:
  engine::Ref<MenuDialogEdit> setMenuDialog;
  int DressupEventIndex = 0;
};

}  // namespace vym
