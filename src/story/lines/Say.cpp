#include "story/lines/Say.h"

#include "chapter/play/StoryScript.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "story/lines/ScreenId.h"
#include "story/saves/SaveManager.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

void Say::Describe(Description<Say, SpokenLine>& it) {}
REGISTER(Say);

int Say::ExpressionNumber(const std::string& name) {
  static constexpr std::array names{"idle", "smile", "happy", "sad", "angry", "surprise"};
  return NumberOf(name, names);
}

void Say::OnEnter() {
  if (IsPassedOver()) {
    End();
  } else {
    Start(Show());
  }
}

bool Say::IsPassedOver() const {
  std::string& restorePoint = *StoryScript::ChatDialogueRestorePoint;
  if (restorePoint.empty()) return false;
  std::string passed = GetStandardId();
  if (passed == restorePoint) {
    restorePoint.clear();
    return true;
  }
  // A newer version of the story may no longer have that line: then nothing would ever be shown again.
  static PerLaunch<std::string> known;
  if (known == restorePoint) return true;
  bool exists = std::ranges::any_of(Scenes::FindAll<Say>(Hidden::Too),
                                    [&](const Say* line) { return line->GetStandardId() == restorePoint; });
  if (!exists) restorePoint.clear();
  known = restorePoint;
  return exists;
}

Task Say::Show() {
  co_await NextFrame();
  if (!MayBeShown()) {
    End();
    co_return;
  }
  GameConstants::screen_id = ScreenId(*this);
  SetStage();
  if (character && character->setSayDialog) SayDialog::ActiveSayDialog = character->setSayDialog;
  if (setSayDialog) SayDialog::ActiveSayDialog = setSayDialog;
  SayDialog* dialog = SayDialog::GetSayDialog();
  if (!dialog) {
    End();
    co_return;
  }
  dialog->SetActive(true);
  auto story = GameConstants::GetCurrentStoryConfig();
  if (story && !story->IsChatStory()) dialog->SetCharacter(character);
  dialog->SetCharacterImage(portrait);
  SayIn(dialog, {this, &Say::End}, Letters::Lower(description) == "thinking");
  // The bubble that a chat's line stands in is there only now.
  if (story && story->IsChatStory()) dialog->SetCharacter(character);
}

void Say::SetStage() const {
  auto* stage = Scenes::Find<CharacterManagement>();
  if (!stage) return;
  if (!character) return stage->NoCharacter();
  int count = CharactersOnStage();
  if (!characterExpression.empty()) {
    if (count == 1 || count == 2) {
      stage->ChangeNumberofCharacters(count);
      stage->ChangeOtherCharacter(count == 2 ? otherCharacter.Get() : nullptr);
    }
    ShowExpression(character, ExpressionNumber(characterExpression));
    if (count == 2) ShowExpression(otherCharacter, ExpressionNumber(otherCharacterExpression));
  }
  stage->TalkingCharacter(character, characterPlacement);
}

void Say::End() {
  auto story = GameConstants::GetCurrentStoryConfig();
  if (story && story->IsChatStory()) {
    SaveManager::Instance().AddKeyToChatSaveData(GameConstants::GetCurrentChatSaveDataID(), GetStandardId());
  }
  GameManager::ingameInterstitialChecker->CheckForInterstital({this, &Say::Continue});
}

}  // namespace vym
