#include "story/lines/SayDialog.h"

#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/widgets/Button.h"
#include "flow/NarrativeLog.h"
#include "flow/TextTagParser.h"
#include "story/lines/AutoPlay.h"
#include "story/lines/Writer.h"
#include "story/lines/WriterAudio.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void SayDialog::Describe(Description<SayDialog, Component>& it) {
  it.Fields(FIELD(fadeDuration), FIELD(closeOtherDialogs), FIELD(fitTextWithImage), FIELD(continueButton),
            FIELD(nameText), FIELD(storyText), FIELD(characterImage));
}
REGISTER(SayDialog);

SayDialog* SayDialog::GetSayDialog() {
  if (SayDialog* chosen = *ActiveSayDialog) return chosen;
  for (const Ref<SayDialog>& dialog : *activeSayDialogs) {
    if (dialog) return ActiveSayDialog = dialog, dialog.Get();
  }
  Node* made = Template::Find("Story/SayDialog").Instantiate();
  if (!made) return nullptr;
  made->name = "SayDialog";
  made->SetActive(false);
  ActiveSayDialog = made->Get<SayDialog>();
  return *ActiveSayDialog;
}

void SayDialog::Created() {
  activeSayDialogs->push_back(this);
  if (CanvasGroup* group = GetCanvasGroup()) group->SetAlpha(0);
}
void SayDialog::Destroyed() { std::erase(*activeSayDialogs, Ref<SayDialog>(this)); }

void SayDialog::Started() {
  if (nameText && nameText->Text().empty()) SetCharacterName("", {});
  if (!currentCharacterImage) SetCharacterImage({});
}

Writer* SayDialog::GetWriter() {
  if (!writer) writer = node->GetBelow<Writer>(Hidden::Too);
  return writer;
}
WriterAudio* SayDialog::GetWriterAudio() {
  if (!writerAudio) writerAudio = node->GetBelow<WriterAudio>(Hidden::Too);
  return writerAudio;
}
CanvasGroup* SayDialog::GetCanvasGroup() { return node->GetOrAdd<CanvasGroup>(); }

// --- Who speaks

void SayDialog::SetCharacter(Character* character) {
  speakingCharacter = character;
  if (character) return SetCharacterName(character->DisplayName(), character->nameColor);
  SetCharacterImage({});
  constexpr const char* narrator = " ...                 ";
  if (nameText) nameText->SetText(narrator);
}

void SayDialog::SetCharacterName(const std::string& name, Color color) {
  if (!nameText) return;
  LocalizeConstants::SetCentredText(nameText, name);
  nameText->SetColor(color);
}

void SayDialog::SetCharacterImage(const Sprite& image) {
  currentCharacterImage = image;
  if (!characterImage) return;
  if (image) characterImage->SetSprite(image);
  characterImage->node->SetActive(bool(image));
  if (fitTextWithImage && storyText) MakeRoomForImage(bool(image));
}

void SayDialog::MakeRoomForImage(bool shown) {
  Node* text = storyText->node;
  if (!textPlace) textPlace = {text->AnchoredPosition(), text->SizeDelta()};
  auto [at, size] = *textPlace;
  float room = shown ? characterImage->node->Size().x : 0;
  text->SetSizeDelta({size.x - room, size.y});
  text->SetAnchoredPosition({at.x + room * (1 - text->Pivot().x), at.y});
}

// --- The line

void SayDialog::Say(Line line) {
  node->SetActive(true);
  Character::FillInName(line.text);
  Log(line.text);
  Write(std::move(line));
}

Task SayDialog::DoSay(Line line) {
  Writer* typing = GetWriter();
  if (!typing) throw std::runtime_error("the dialog '" + node->Path() + "' has no writer");
  while (GetWriter()->IsWriting() || GetWriter()->IsWaitingForInput()) {
    GetWriter()->Stop();
    co_await NextFrame();
  }
  if (closeOtherDialogs) TakeOver();
  FadeWhenDone = line.fadeWhenDone;
  Sound typed;
  if (line.voiceOverClip && GetWriterAudio()) {
    GetWriterAudio()->OnVoiceover(line.voiceOverClip);
  } else if (*speakingCharacter) {
    typed = (*speakingCharacter)->soundEffect;
  }
  Writer* ready = GetWriter();
  ready->AttachedWriterAudio = GetWriterAudio();
  ready->Start(ready->Write(line.text, line.clearPrevious, line.waitForInput, line.stopVoiceover,
                            line.waitForVO, typed, line.onComplete, false));
}

// For whoever wants to read it again: the words without their tags.
void SayDialog::Log(const std::string& text) const {
  std::string words;
  for (const flow::TextTagToken& token : flow::TextTagParser::Tokenize(text)) {
    if (token.type == flow::TokenType::Words) words += token.paramList[0];
  }
  const Character* speaker = speakingCharacter->Get();
  flow::NarrativeLog::Add(speaker ? speaker->DisplayName() : "", words);
}

// From the box that was seen before: this one is there at once, without a moment in which both or none are.
void SayDialog::TakeOver() {
  for (const Ref<SayDialog>& other : *activeSayDialogs) {
    if (!other || other->node == node || !other->node->IsActive()) continue;
    GetCanvasGroup()->SetAlpha(std::max(GetCanvasGroup()->Alpha(), other->GetCanvasGroup()->Alpha()));
    other->SetActive(false);
  }
}

void SayDialog::Stop() {
  FadeWhenDone = true;
  if (Writer* typing = GetWriter()) typing->Stop();
}

void SayDialog::ClearStoryText() {
  if (storyText) storyText->SetText("");
}
void SayDialog::Clear() {
  ClearStoryText();
  StopTasks();
}

void SayDialog::LateFrame() {
  UpdateAlpha();
  Writer* typing = GetWriter();
  if (continueButton)
    continueButton->node->SetActive(typing && typing->IsWaitingForInput() && !AutoPlay::isAutoPlayON);
}

void SayDialog::UpdateAlpha() {
  Writer* typing = GetWriter();
  if (typing && typing->IsWriting()) {
    targetAlpha = 1;
    fadeCoolDownTimer = 0.1f;
  } else if (FadeWhenDone && fadeCoolDownTimer <= 0) {
    targetAlpha = 0;
  } else {
    fadeCoolDownTimer = std::max(0.f, fadeCoolDownTimer - Clock::Delta());
  }
  CanvasGroup* group = GetCanvasGroup();
  float step = fadeDuration <= 0 ? 1 : Clock::Delta() / fadeDuration;
  group->SetAlpha(group->Alpha() + std::clamp(targetAlpha - group->Alpha(), -step, step));
  if (group->Alpha() <= 0 && targetAlpha <= 0) SetActive(false);
}

}  // namespace vym
