#include "story/lines/DialogInput.h"

#include "engine/app/Clock.h"
#include "engine/app/Screen.h"
#include "engine/template/Describe.h"
#include "flow/Hold.h"
#include "state/GameConstants.h"
#include "story/chats/CustomizationChatUI.h"
#include "story/commands/InGamePointerHelper.h"
#include "story/lines/WriterListener.h"
#include "story/menus/AnswerMenu.h"
#include "ui/SceneUtils.h"

using namespace engine;

namespace vym {

void DialogInput::Describe(Description<DialogInput, Component>& it) {
  it.Fields(FIELD(clickMode), FIELD(nextClickDelay), FIELD(ignoreMenuClicks), FIELD(checkForMouseClick),
            FIELD(maxClickDistance))
      .Operations(OPERATION(SetDialogClickedFlag), OPERATION(SetButtonClickedFlag));
}
REGISTER(DialogInput);

// The story begins below the chapter's card: a tap on that isn't meant for a line that nobody has seen.
bool DialogInput::IsFree() {
  using G = GameConstants;
  return !flow::Hold::IsOn() && !G::isStoreLoaded && !G::isFreeRewardLoaded &&
         !CustomizationChatUI::isEnabled && !SceneUtils::IsChapterDetailsPopupActive();
}

void DialogInput::EachFrame() {
  const Pointer& pointer = Input::Current();
  bool isFree = IsFree(), isTapped = pointer.wentDown || pointer.wentUp;
  bool mayGoOn = isTapped && isFree && !InGamePointerHelper::isPointerOverPauseItems();
  if (pointer.wentDown && mayGoOn) {
    isMouseDown = true;
    mouseDownPosition = pointer.at;
  }
  if (clickMode == ClickMode::ClickAnywhere && GetMouseClick() && mayGoOn) SetNextLineFlag();
  if (clickMode == ClickMode::ClickOnDialog && std::exchange(dialogClickedFlag, false)) SetNextLineFlag();
  if (clickMode != ClickMode::Disabled && Input::GoesOn() && isFree) SetNextLineFlag();
  ignoreClickTimer = std::max(0.f, ignoreClickTimer - Clock::Delta());
  if (ignoreMenuClicks && AnswerMenu::Waiting()) dialogClickedFlag = nextLineInputFlag = false;
  if (!std::exchange(nextLineInputFlag, false)) return;
  Input::ReadOn();
  for (Component* component : node->AllBelow<Component>()) {
    if (auto* listener = dynamic_cast<DialogInputListener*>(component)) listener->OnNextLineEvent();
  }
}

bool DialogInput::GetMouseClick() {
  const Pointer& pointer = Input::Current();
  if (!checkForMouseClick) return pointer.wentDown;
  return pointer.wentUp && std::exchange(isMouseDown, false) &&
         (pointer.at - mouseDownPosition).Length() <= maxClickDistance * Screen::Size().x / 1080;
}

void DialogInput::SetDialogClickedFlag() {
  if (ignoreClickTimer > 0) return;
  ignoreClickTimer = nextClickDelay;
  if (clickMode == ClickMode::ClickOnDialog) dialogClickedFlag = true;
}

void DialogInput::SetButtonClickedFlag() {
  if (clickMode != ClickMode::Disabled) SetNextLineFlag();
}

}  // namespace vym
