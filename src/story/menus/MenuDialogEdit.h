#pragma once

#include "story/menus/AnswerMenu.h"

namespace vym {

// Answers as texts, one below the other.
class MenuDialogEdit : public AnswerMenu {
 public:
  static void Describe(engine::Description<MenuDialogEdit, AnswerMenu>& it);

  // Where options go.
  static engine::PerLaunch<MenuChoice> ActiveMenuDialogEdit;

 protected:
  void Enabled() override;
  void Disabled() override;
  bool Show(const StoryOption& option) override;
  void Chosen(const StoryOption& option) override;
  AdPlacements::DialogueAdLockPhase AdLockPhase() const override;

 private:
  engine::Task ChooseAgain(StoryOption option);

  bool isMobile = false, isChatStory = false;  // answers on a phone's screen, or below a chat
};

}  // namespace vym
