#pragma once

#include <string>
#include <vector>

#include "ads/AdPlacements.h"
#include "engine/app/PerLaunch.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "engine/widgets/Slider.h"
#include "flow/Block.h"
#include "story/menus/ScrollOptionData.h"

namespace vym {

class MenuOption;
enum class AdResult;

// One answer that the player may give.
struct StoryOption {
  std::string text, hint, commandID;
  engine::Sprite picture;
  ScrollOptionData figure;  // in place of a picture
  engine::Ref<flow::Block> targetBlock;
  engine::Action callback;  // in place of a block
  bool interactable = true, hidden = false;
  bool isAdLocked = false;         // its author allows an ad before it
  int parallelID = -1;             // the track of the story that it leads to
  int DressupEventIndex = 0;       // 1: back to the outfits, 2: on from there
  int coinsID = 0, costIndex = 0;  // of a paid one

  bool IsPaid() const { return coinsID != 0; }
};

// What all menus share. Commands fill a menu within a frame; it waits for the player, perhaps for a limited
// time, sells what costs something, and starts the block of the answer that was given. Where answers stand
// and what they look like is up to its kind.
class AnswerMenu : public engine::Component {
 public:
  static void Describe(engine::Description<AnswerMenu, engine::Component>& it);

  // The menu that waits for an answer; none while the story is told.
  static AnswerMenu* Waiting();

  // False when there is no room for it.
  bool AddOption(const StoryOption& option);
  // When nobody answers in time, the story goes on with this block.
  void ShowTimer(float duration, flow::Block* targetBlock);
  virtual void Clear();
  // The story goes on there without an answer.
  void ResumeCallback(flow::Block* block);
  void Shuffle();

  void SetActive(bool state) { node->SetActive(state); }
  bool IsActive() const { return node->IsActive(); }
  int DisplayedOptionsCount() const { return int(offered.size()); }

 protected:
  void Created() override;
  void Disabled() override;

  // Brings it on the screen, unless it is hidden. False when there is no room.
  virtual bool Show(const StoryOption& option) = 0;
  bool HasRoom() const { return nextOptionIndex < int(cachedButtons.size()); }
  MenuOption& TakeButton() { return *cachedButtons[size_t(nextOptionIndex++)]; }
  // The button says the answer and gives it, or sells it first.
  void Fill(MenuOption& button, const StoryOption& option);
  void Choose(StoryOption option);
  // The story goes on with it now.
  virtual void Chosen(const StoryOption& option) {}
  // Stories say in which menus an ad may stand before a free answer.
  virtual AdPlacements::DialogueAdLockPhase AdLockPhase() const { return {}; }

  engine::Sprite defaultSprite, menu1Sprite, menu2Sprite;  // of free answers, of some, of paid ones
  std::vector<engine::Ref<MenuOption>> cachedButtons;
  struct Offered {
    StoryOption option;
    engine::Ref<MenuOption> button;
  };
  std::vector<Offered> offered;  // what the player sees

 private:
  const Offered* AdLocked() const;
  void Tap(StoryOption option);
  void OnAdOver(StoryOption option, AdResult result);
  void Close();
  static void RememberTrack(int track);
  engine::Task WaitForTimeout(float duration, engine::Ref<flow::Block> targetBlock);

  static inline engine::PerLaunch<engine::Ref<AnswerMenu>> filled;

  bool autoSelectFirstButton = false;
  int nextOptionIndex = 0;
  engine::Ref<engine::Slider> cachedSlider;
  engine::TaskHandle timer;
};

// Answers of a kind go to one menu: the scene's own that a command has chosen, or else the common one, which
// is made from its template.
class MenuChoice {
 public:
  MenuChoice(std::string name, std::string (*templateName)())
      : name(std::move(name)), templateName(templateName) {}

  AnswerMenu* Get();
  bool IsMade() const { return bool(chosen); }
  // The next answers find or make one again.
  void Forget() { chosen = nullptr; }
  // One that is named like the template stands for the common one.
  void Set(AnswerMenu* menu);

 private:
  AnswerMenu* Common();

  std::string name;  // of the common one
  std::string (*templateName)();
  engine::Ref<AnswerMenu> chosen, common;
};

}  // namespace vym
