#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "flow/Block.h"

namespace vym {

class MenuOption;

// One answer that the player may give.
struct StoryOption {
  std::string text, hint, commandID;
  engine::Ref<flow::Block> targetBlock;
  bool interactable = true, hidden = false;
  int parallelID = -1;             // the track of the story that it leads to
  int DressupEventIndex = 0;       // 1: back to the outfits, 2: on from there
  int coinsID = 0, costIndex = 0;  // of a paid one
};

// The answers that a story offers as texts, perhaps for a limited time. Commands add them one by one within a
// frame; a choice empties the menu and starts its block.
class MenuDialogEdit : public engine::Component {
 public:
  static void Describe(engine::Description<MenuDialogEdit, engine::Component>& it);

  // The one that options go to; the common one when no other was chosen.
  static MenuDialogEdit* GetMenuDialog();
  static MenuDialogEdit* GetDefaultDialogue();
  // Options go there from now on. The common one goes by its template's name.
  static void Choose(MenuDialogEdit* menu);
  static inline engine::PerLaunch<engine::Ref<MenuDialogEdit>> ActiveMenuDialogEdit;

  // False when there is no button left for it.
  bool AddFreeOption(const StoryOption& option);
  bool AddPaidOption(const StoryOption& option);
  bool AddParallelOption(const StoryOption& option);
  bool AddOption(const std::string& text, const std::string& hint, bool interactable, engine::Action callback,
                 const std::string& commandID);

  // When nobody answers in time, the story goes on with this block.
  void ShowTimer(float duration, flow::Block* targetBlock);
  void Clear();
  void HideSayDialog() const;
  void ResumeCallback(flow::Block* block);
  void Shuffle();

  void SetActive(bool state) { node->SetActive(state); }
  bool IsActive() const { return node->IsActive(); }
  int DisplayedOptionsCount() const;
  void ScrollChatToBottom();

 protected:
  void Created() override;
  void Enabled() override;

 private:
  bool HasRoom() const { return nextOptionIndex < int(cachedButtons.size()); }
  MenuOption* Show(const StoryOption& option, bool strong);
  void ChooseFree(StoryOption option);
  void ChooseParallel(StoryOption option);
  void ChoosePaid(StoryOption option);
  void RunCallback(engine::Action callback);
  void Close();
  void GoTo(const StoryOption& option);
  static void RememberTrack(int track);
  engine::Task ChooseAgain(StoryOption option, engine::Ref<engine::Button> button);
  engine::Task WaitForTimeout(float duration, engine::Ref<flow::Block> targetBlock);

  static inline engine::PerLaunch<engine::Ref<MenuDialogEdit>> _defaultDialogue;

  bool autoSelectFirstButton = false;
  bool isMobile = false, isChatStory = false;  // answers on a phone's screen, or below a chat
  engine::Sprite defaultSprite, menu1Sprite, menu2Sprite;
  std::vector<engine::Ref<MenuOption>> cachedButtons;
  engine::Ref<engine::Slider> cachedSlider;
  int nextOptionIndex = 0;
  engine::TaskHandle timer;
};

}  // namespace vym
