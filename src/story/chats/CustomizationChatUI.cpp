#include "story/chats/CustomizationChatUI.h"

#include "analytics/EventContext.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/TextField.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/chats/ThemeArt.h"
#include "story/lines/AutoPlay.h"
#include "story/lines/Writer.h"
#include "story/saves/SaveManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void CustomizationChatUI::Describe(Description<CustomizationChatUI, Component>& it) {
  it.Fields(FIELD(inputField), FIELD(introText), FIELD(mcImage)).Operations(OPERATION(SubmitHandler));
}
REGISTER(CustomizationChatUI);

void CustomizationChatUI::SetInfo(bool male, Action onDone, const Sprite& mcSprite,
                                  const std::string& introduction, const std::string& name) {
  isMale = male;
  continueAction = std::move(onDone);
  introTextString = introduction;
  if (mcImage) mcImage->SetSprite(mcSprite);
  if (!isMale && G::previousPlayerName.Exists()) {
    inputField->SetText(G::previousPlayerName);
  } else {
    inputField->SetText(name.empty() || G::isDefaultName(name, isMale) ? G::GetInputName(isMale) : name);
  }
  introText->SetText("");
  autoPlay = Scenes::Find<AutoPlay>();
  if (autoPlay) autoPlay->node->SetActive(false);
  if (auto* art = Scenes::Find<ThemeArt>()) art->SetTopVisibility(false);
}

void CustomizationChatUI::Enabled() {
  isEnabled = true;
  inputField->filter = &SelectionUIScript::OnValidateNameInput;
  inputField->ended.Add({this, &CustomizationChatUI::KeepName});
  Start(WriteIntro());
}

static Task TapsReachTheStoryAgain() {
  co_await NextFrame();
  CustomizationChatUI::isEnabled = false;
}

void CustomizationChatUI::Disabled() {
  inputField->ended.Remove({this, &CustomizationChatUI::KeepName});
  // The tap that closed it is not one on the next line.
  SaveManager::Instance().Start(TapsReachTheStoryAgain());
}

Task CustomizationChatUI::WriteIntro() {
  co_await NextFrame();
  auto* writer = node->GetBelow<Writer>();
  if (writer) writer->Start(writer->Write(introTextString, true, false, true, false, {}, {}, false));
}

void CustomizationChatUI::KeepName() {
  std::string name = SelectionUIScript::FormatName(inputField->Text());
  inputField->SetSilently(name);
  if (name.empty()) return;
  G::PlayerName = name;
  if (!isMale) G::previousPlayerName = name;
}

void CustomizationChatUI::SubmitHandler() {
  if (!SelectionUIScript::HasName(*inputField)) return;
  KeepName();
  G::avatarStartTime = DateTime::Now();
  G::isAvatarTimeStarted = true;
  EventContext::avatarChapter = Place::Current();
  GameData::Save(true);
  if (autoPlay) autoPlay->node->SetActive(true);
  if (auto* art = Scenes::Find<ThemeArt>()) art->SetTopVisibility(true);
  Destroy(node);
  continueAction();
}

}  // namespace vym
