#pragma once

#include "story/menus/AnswerMenu.h"

namespace vym {

// Answers with a picture each, one below the other.
class MenuDialogEditImage : public AnswerMenu {
 public:
  static void Describe(engine::Description<MenuDialogEditImage, AnswerMenu>& it);

  // Where picture options go: here, or to a carousel.
  static engine::PerLaunch<MenuChoice> ActiveMenuDialogEditImage;

 protected:
  bool Show(const StoryOption& option) override;
};

}  // namespace vym
