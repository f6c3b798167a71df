#include "story/lines/Say.h"

#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "story/chats/ChatReturn.h"
#include "story/lines/ScreenId.h"
#include "story/saves/SaveManager.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

void Say::Describe(Description<Say, SpokenLine>& it) {}
REGISTER(Say);

std::string Say::GetStringId() const {
  return GetStandardId() + (character ? character->GetObjectName() : "");
}

int Say::ExpressionNumber(const std::string& name) {
  static constexpr std::array names{"idle", "smile", "happy", "sad", "angry", "surprise"};
  return NumberOf(name, names);
}

void Say::OnEnter() {
  switch (ChatReturn::Meet(GetStandardId())) {
    case ChatReturn::Line::New: Start(ShowNextFrame()); break;
    case ChatReturn::Line::Recent: Show(); break;
    case ChatReturn::Line::LongAgo: End(); break;
  }
}

Task Say::ShowNextFrame() {
  co_await NextFrame();
  Show();
}

void Say::Show() {
  if (!MayBeShown()) return End();
  GameConstants::screen_id = ScreenId(*this);
  SetStage();
  if (character && character->setSayDialog) SayDialog::ActiveSayDialog = character->setSayDialog;
  if (setSayDialog) SayDialog::ActiveSayDialog = setSayDialog;
  SayDialog* dialog = SayDialog::GetSayDialog();
  if (!dialog) return End();
  dialog->SetActive(true);
  bool isChat = GameConstants::IsChatStory();
  if (!isChat) dialog->SetCharacter(character);
  dialog->SetCharacterImage(portrait);
  SayIn(dialog, {this, &Say::End}, Letters::Lower(description) == "thinking");
  // The bubble that a chat's line stands in is there only now.
  if (isChat) dialog->SetCharacter(character);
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
  if (ChatReturn::IsOn()) return Continue();
  if (GameConstants::IsChatStory()) {
    SaveManager::Instance().AddKeyToChatSaveData(GameConstants::GetCurrentChatSaveDataID(), GetStandardId());
  }
  GameManager::ingameInterstitialChecker->CheckForInterstital({this, &Say::Continue});
}

}  // namespace vym
