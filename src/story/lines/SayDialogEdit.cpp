#include "story/lines/SayDialogEdit.h"

#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "story/lines/ScreenId.h"
#include "story/stage/ChangeBGTo.h"
#include "story/stage/CharacterManagement.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

void SayDialogEdit::Describe(Description<SayDialogEdit, SpokenLine>& it) {}
REGISTER(SayDialogEdit);

// The faces that a story can ask for, in the order in which characters have them.
int SayDialogEdit::ExpressionNumber(const std::string& name) {
  static constexpr std::array names{"idle",  "smile",     "happy", "sad",  "angry", "surprise", "nervous",
                                    "smirk", "sarcastic", "frown", "fear", "pain",  "disgust"};
  return NumberOf(Letters::Lower(name) == "contempt" ? "disgust" : name, names);
}

bool SayDialogEdit::IsThought() const {
  return Letters::Lower(description).find("thinking") != std::string::npos;
}

void SayDialogEdit::OnEnter() {
  if (!MayBeShown()) return ContinueStory();
  if (character) character = character->GetClone();
  if (otherCharacter) otherCharacter = otherCharacter->GetClone();
  SayDialog* dialog = ChooseDialog(IsThought());
  if (!dialog) return ContinueStory();
  SetStage();
  ExpectNextLine();
  GameConstants::screen_id = ScreenId(*this);
  dialog->SetActive(true);
  dialog->SetCharacter(character);
  dialog->SetCharacterImage(portrait);
  SayIn(dialog, {this, &SayDialogEdit::ContinueStory}, false);
}

SayDialog* SayDialogEdit::ChooseDialog(bool isThinking) const {
  auto* stage = Scenes::Find<CharacterManagement>();
  SayDialog* box = setSayDialog ? setSayDialog.Get() : character ? character->setSayDialog.Get() : nullptr;
  if (!box && stage) box = stage->ActiveDialogBox(characterPlacement, isThinking);
  if (box) SayDialog::ActiveSayDialog = box;
  return SayDialog::GetSayDialog();
}

void SayDialogEdit::SetStage() const {
  auto* stage = Scenes::Find<CharacterManagement>();
  if (!stage) return;
  if (!character) return stage->NoCharacter();
  int count = CharactersOnStage();
  stage->ChangeNumberofCharacters(count);
  if (count > 0) stage->ChangeOtherCharacter(count == 2 ? otherCharacter.Get() : nullptr);
  stage->TalkingCharacter(character, characterPlacement);
  if (count > 0) {
    ShowExpression(character, ExpressionNumber(characterExpression));
    ShowPose(character, pose);
    if (auto* figure = character->node->GetBelow<Figure>(Hidden::Too)) figure->SetThinking(IsThought());
  }
  if (count == 2) {
    ShowExpression(otherCharacter, ExpressionNumber(otherCharacterExpression));
    ShowPose(otherCharacter, otherPose);
  }
}

// Where the story goes on: through calls, and with the first of several answers.
static const flow::Command* CommandAfter(const flow::Command& command) {
  std::vector<flow::Block*> called;
  command.GetConnectedBlocks(called);
  const flow::Block* block = called.empty() ? command.ParentBlock() : called[0];
  size_t next = called.empty() ? size_t(block->IndexOf(&command)) + 1 : 0;
  return next < block->commandList.size() ? block->commandList[next].Get() : nullptr;
}

// Its large pictures are read while the player reads this one: that takes longer than a frame lasts.
void SayDialogEdit::ExpectNextLine() const {
  auto* stage = Scenes::Find<CharacterManagement>();
  if (!stage) return;
  stage->expected.clear();
  int most = 30;  // blocks may call each other in a circle
  for (auto* command = CommandAfter(*this); command && most > 0; command = CommandAfter(*command), --most) {
    if (auto* place = dynamic_cast<const ChangeBGTo*>(command)) place->Expect();
    auto* line = dynamic_cast<const SayDialogEdit*>(command);
    if (!line) continue;
    for (auto [who, how] :
         {std::pair(line->character, line->pose), std::pair(line->otherCharacter, line->otherPose)}) {
      auto* figure = who ? who->node->GetBelow<Figure>(Hidden::Too) : nullptr;
      if (!figure) continue;
      std::ranges::move(figure->Expect(how), std::back_inserter(stage->expected));
    }
    return;
  }
}

void SayDialogEdit::ContinueStory() {
  onSayDialogContinue->Raise();
  GameManager::ingameInterstitialChecker->CheckForInterstital({this, &SayDialogEdit::Continue});
}

}  // namespace vym
