#include "story/menus/AnswerCommand.h"

#include "analytics/EventContext.h"
#include "chapter/play/StoryScript.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Flowchart.h"
#include "state/GameConstants.h"
#include "story/lines/ScreenId.h"
#include "story/menus/AnswerMenu.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;
using flow::Block;

namespace vym {

void AnswerCommand::Describe(Description<AnswerCommand, Command>& it) {
  it.Fields(FIELD(text), FIELD(hint_text), FIELD(description), FIELD(targetBlock), FIELD(hideIfVisited),
            FIELD(interactable), FIELD(hideThisOption), FIELD(isCoinUnlock), FIELD(coinsID),
            FIELD(isParallel), FIELD(parallelID), FIELD(costIndex), FIELD(hasHint), FIELD(buttonName),
            FIELD(isAdLockedFreeOption))
      .Text("text");
}

void AnswerCommand::OnEnter() {
  if (!targetBlock) Log::Warning("the answer '{}' leads nowhere", text);
  AnswerMenu* menu = Menu().Get();
  if (isCoinUnlock) CountPaidScreen();
  if (auto* story = Scenes::Find<StoryScript>()) story->AddMenuCommand(this);
  if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
  if (!menu) throw std::runtime_error("there is no choice menu");
  GameConstants::screen_id = ScreenId(*this);
  EventContext::dialogue_type = MenuType();
  if (!menu->AddOption(Option())) Log::Error("the choice menu has no room for '{}'", text);
  Continue();
}

void AnswerCommand::CountPaidScreen() const {
  if (lastSceneID == *GameConstants::screen_id) return;
  lastSceneID = *GameConstants::screen_id;
  GameConstants::SetPurchaseOptionScreenCount(fmt::format("dialolue_{}", coinsID));
  UnlockOffers::ShowSurpriseGiftPopup("dialogues");
}

bool AnswerCommand::IsTrue(const std::string& condition) const {
  const flow::Value* variable = GetFlowchart()->GetVariable(condition);
  return variable ? flow::ToText(*variable) == flow::ToText(true) : ReadField<bool>(condition);
}

bool AnswerCommand::IsHidden() const {
  bool visited = hideIfVisited && targetBlock && targetBlock->ExecutionCount() > 0;
  return visited || IsTrue(hideThisOption);
}

StoryOption AnswerCommand::Option() const {
  StoryOption option{.text = GetFlowchart()->SubstituteVariables(text),
                     .hint = hasHint ? hint_text : "",
                     .commandID = GetStringId(),
                     .targetBlock = targetBlock,
                     .interactable = IsTrue(interactable),
                     .hidden = IsHidden(),
                     .isAdLocked = isAdLockedFreeOption};
  if (isParallel && parallelID != 0) option.parallelID = parallelID;
  if (IsPaid()) option.coinsID = coinsID, option.costIndex = costIndex;
  Complete(option);
  return option;
}

void AnswerCommand::SetStandardText(const std::string& standard) {
  size_t hint = hasHint ? standard.find('_') : standard.npos;
  text = standard.substr(0, hint);
  if (hint == standard.npos) return;
  hint_text = standard.substr(hint + 1, standard.find('_', hint + 1) - hint - 1);
}

std::string AnswerCommand::GetStringId() const {
  return fmt::format("MENU.{}.{}", GetFlowchart()->LocalizationId(), ItemId());
}

void AnswerCommand::GetConnectedBlocks(std::vector<Block*>& blocks) const {
  if (targetBlock) blocks.push_back(targetBlock);
}

std::string AnswerCommand::GetSummary() const {
  if (!targetBlock) return "Error: No target block selected";
  if (text.empty()) return "Error: No button text selected";
  return text + " : " + targetBlock->Name();
}

}  // namespace vym
