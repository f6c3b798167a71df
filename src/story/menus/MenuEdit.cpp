#include "story/menus/MenuEdit.h"

#include "chapter/play/StoryScript.h"
#include "engine/app/Log.h"
#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Flowchart.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "story/lines/ScreenId.h"
#include "story/stage/CharacterManagement.h"
#include "ui/fit/KeepInsideViewport.h"

using namespace engine;
using flow::Block;

namespace vym {

void MenuEdit::Describe(Description<MenuEdit, Command>& it) {
  it.Fields(FIELD(text), FIELD(hint_text), FIELD(description), FIELD(targetBlock), FIELD(hideIfVisited),
            FIELD(interactable), FIELD(setMenuDialog), FIELD(hideThisOption), FIELD(isCoinUnlock),
            FIELD(coinsID), FIELD(isParallel), FIELD(parallelID), FIELD(costIndex), FIELD(DressupEventIndex),
            FIELD(hasHint), FIELD(buttonName), FIELD(isAdLockedFreeOption))
      .Text("text");
}
REGISTER(MenuEdit);

void MenuEdit::OnEnter() {
  if (!targetBlock) Log::Warning("the answer '{}' leads nowhere", text);
  if (setMenuDialog) MenuDialogEdit::Choose(setMenuDialog);
  if (isCoinUnlock) CountPaidScreen();
  auto* story = Scenes::Find<StoryScript>();
  if (story) story->AddMenuCommand({this, targetBlock, isCoinUnlock, buttonName});
  if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
  MenuDialogEdit* menu = MenuDialogEdit::GetMenuDialog();
  if (!menu) throw std::runtime_error("there is no choice menu");
  GameConstants::screen_id = ScreenId(*this);
  menu->SetActive(true);
  for (auto* component : menu->node->AllBelow<KeepInsideViewport>(Hidden::Too)) {
    Layout::Update(component->node);
    component->node->SetAnchoredPosition({0, component->node->AnchoredPosition().y});
  }
  AddTo(*menu);
  GameConstants::MenuOptionsShowing = true;
  menu->ScrollChatToBottom();
  Layout::Update(menu->node);
  Continue();
}

void MenuEdit::CountPaidScreen() const {
  if (lastSceneID == *GameConstants::screen_id) return;
  lastSceneID = *GameConstants::screen_id;
  GameConstants::SetPurchaseOptionScreenCount(fmt::format("dialolue_{}", coinsID));
  GameManager::ShowSurpriseGiftPopup("dialogues");
}

bool MenuEdit::IsTrue(const std::string& condition) const {
  const flow::Value* variable = GetFlowchart()->GetVariable(condition);
  return variable ? flow::ToText(*variable) == flow::ToText(true) : ReadField<bool>(condition);
}

bool MenuEdit::IsHidden() const {
  bool visited = hideIfVisited && targetBlock && targetBlock->ExecutionCount() > 0;
  return visited || IsTrue(hideThisOption);
}

void MenuEdit::AddTo(MenuDialogEdit& menu) const {
  StoryOption option{.text = GetFlowchart()->SubstituteVariables(text),
                     .hint = hasHint ? hint_text : "",
                     .commandID = GetStringId(),
                     .targetBlock = targetBlock,
                     .interactable = IsTrue(interactable),
                     .hidden = IsHidden(),
                     .DressupEventIndex = DressupEventIndex,
                     .coinsID = coinsID,
                     .costIndex = costIndex};
  if (isParallel && parallelID != 0) option.parallelID = parallelID;
  bool added = IsPaid()                  ? menu.AddPaidOption(option)
               : option.parallelID != -1 ? menu.AddParallelOption(option)
                                         : menu.AddFreeOption(option);
  if (!added) Log::Error("the choice menu has no room for '{}'", text);
}

void MenuEdit::SetStandardText(const std::string& standard) {
  size_t hint = hasHint ? standard.find('_') : standard.npos;
  text = standard.substr(0, hint);
  if (hint == standard.npos) return;
  hint_text = standard.substr(hint + 1, standard.find('_', hint + 1) - hint - 1);
}

std::string MenuEdit::GetStringId() const {
  return fmt::format("MENU.{}.{}", GetFlowchart()->LocalizationId(), ItemId());
}

void MenuEdit::GetConnectedBlocks(std::vector<Block*>& blocks) const {
  if (targetBlock) blocks.push_back(targetBlock);
}

std::string MenuEdit::GetSummary() const {
  if (!targetBlock) return "Error: No target block selected";
  if (text.empty()) return "Error: No button text selected";
  return text + " : " + targetBlock->Name();
}

}  // namespace vym
