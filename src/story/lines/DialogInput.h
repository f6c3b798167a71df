#pragma once

#include "engine/tree/Component.h"
#include "engine/widgets/Input.h"

namespace vym {

// Turns the player's taps into the next line, unless something lies over the story. It stands on the dialog
// that it serves.
class DialogInput : public engine::Component {
 public:
  enum class ClickMode { Disabled, ClickAnywhere, ClickOnDialog };
  static void Describe(engine::Description<DialogInput, engine::Component>& it);

  void SetNextLineFlag() { nextLineInputFlag = true; }
  void SetDialogClickedFlag();  // the dialog was tapped
  void SetButtonClickedFlag();  // its button was

 protected:
  void EachFrame() override;

 private:
  // No screen and no popup is open over the chapter.
  static bool IsFree();
  bool GetMouseClick();

  ClickMode clickMode = ClickMode::ClickAnywhere;
  float nextClickDelay = 0.2f;
  bool ignoreMenuClicks = true;
  bool checkForMouseClick = true;  // a press and a release close together, so that a swipe is none
  float maxClickDistance = 40;     // as far as a thumb moves: units of a screen 1080 wide

  bool dialogClickedFlag = false, nextLineInputFlag = false, isMouseDown = false;
  float ignoreClickTimer = 0;
  engine::Vec2 mouseDownPosition;
};

}  // namespace vym
