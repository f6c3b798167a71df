#pragma once

#include "engine/template/Template.h"
#include "engine/widgets/Pager.h"
#include "story/menus/AnswerMenu.h"

namespace vym {

class ImageOption;

// Answers as pages side by side, each with a picture or with somebody who wears what it says. Below them
// stands the button of the page that is seen.
class ScrollMenuImageDialogue : public AnswerMenu {
 public:
  static void Describe(engine::Description<ScrollMenuImageDialogue, AnswerMenu>& it);

  void Clear() override;

 protected:
  void Created() override;
  void LateFrame() override;
  bool Show(const StoryOption& option) override;
  void Chosen(const StoryOption& option) override;
  AdPlacements::DialogueAdLockPhase AdLockPhase() const override {
    return AdPlacements::DialogueAdLockPhase::Phase2;
  }

 private:
  engine::Task Open();
  void ShowPrices();
  void SetOption(int page);
  void OnPageChange(int page, engine::Pager::Turn direction);

  engine::Template pageTemplate;
  engine::Ref<engine::Pager> pages;
  engine::Ref<engine::Node> previous, next;  // its arrows
  std::vector<engine::Ref<ImageOption>> options;
  std::vector<engine::Ref<engine::Node>> prices;  // one for each page, hidden where it costs nothing
};

}  // namespace vym
