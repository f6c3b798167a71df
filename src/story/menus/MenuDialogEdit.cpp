#include "story/menus/MenuDialogEdit.h"

#include "analytics/events/ChoiceEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "story/chats/ChatReturn.h"
#include "story/chats/TextDialog.h"
#include "story/menus/MenuOption.h"
#include "story/saves/SaveManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

PerLaunch<MenuChoice> MenuDialogEdit::ActiveMenuDialogEdit{"MenuDialogEditPrefab",
                                                           &GameConstants::DialogueOptionPrefabName};

void MenuDialogEdit::Describe(Description<MenuDialogEdit, AnswerMenu>& it) {
  it.Fields(FIELD(isMobile), FIELD(isChatStory));
}
REGISTER(MenuDialogEdit);

void MenuDialogEdit::Enabled() {
  if (!isMobile || isChatStory) return;
  for (auto& option : cachedButtons) {
    for (Label* label : option->node->AllBelow<Label>(Hidden::Too))
      label->SetColor(Color::FromBytes(0x2e7d99ff));
  }
}

void MenuDialogEdit::Disabled() {
  AnswerMenu::Disabled();
  if (auto* chat = isChatStory ? Scenes::Find<TextDialog>() : nullptr) chat->MakeRoom(nullptr);
}

// A hidden one takes its button too.
bool MenuDialogEdit::Show(const StoryOption& option) {
  if (option.DressupEventIndex == 1) ChoiceEvents::GobackDressupEvents("shown", "", "dress");
  if (!HasRoom()) return false;
  MenuOption& shown = TakeButton();
  if (option.hidden) return true;
  Fill(shown, option);
  if (option.parallelID != -1 && !option.IsPaid()) {
    bool odd = option.parallelID % 2 != 0;
    shown.SetLook(odd ? menu2Sprite : menu1Sprite, odd);
  }
  if (isChatStory && !option.IsPaid()) shown.optionText->SetColor(Color::FromBytes(0x505050ff));
  if (isMobile && option.IsPaid()) shown.optionText->SetColor({1, 1, 1, 1});
  if (auto* chat = isChatStory ? Scenes::Find<TextDialog>() : nullptr) chat->MakeRoom(node);
  if (ChatReturn::IsOn()) Start(ChooseAgain(option));
  return true;
}

// A chat that is taken up again gives the answers of before.
Task MenuDialogEdit::ChooseAgain(StoryOption option) {
  co_await NextFrame();
  std::vector<std::string> asked;
  for (const Offered& one : offered) asked.push_back(one.option.commandID);
  if (ChatReturn::GivesAgain(option.commandID, asked)) Choose(option);
}

void MenuDialogEdit::Chosen(const StoryOption& option) {
  SaveManager::Instance().AddKeyToChatSaveData(G::GetCurrentChatSaveDataID(), option.commandID);
  G::retry_dressup = option.DressupEventIndex == 1;
  if (option.DressupEventIndex == 0) return;
  const char* button = option.DressupEventIndex == 1 ? "button_a" : "button_b";
  ChoiceEvents::GobackDressupEvents("tap", button, "dress");
}

AdPlacements::DialogueAdLockPhase MenuDialogEdit::AdLockPhase() const {
  bool sells = std::ranges::any_of(offered, [](const Offered& one) { return one.option.IsPaid(); });
  return sells ? G::DialogueAdLockPhase::Phase2 : G::DialogueAdLockPhase::Phase1;
}

}  // namespace vym
