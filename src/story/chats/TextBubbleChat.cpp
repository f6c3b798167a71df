/*
 * Carries one chat bubble from typing to arrival. While it is typing, LateFrame() watches the
 * label, and the first text to appear there calls Arrive(), so whoever writes the text need not
 * tell the bubble.
 */
#include "story/chats/TextBubbleChat.h"

#include "engine/layout/Layout.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "flow/MusicManager.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void TextBubbleChat::Describe(Description<TextBubbleChat, Component>& it) {
  it.Fields(FIELD(icon), FIELD(nameText), FIELD(storyText), FIELD(paper), FIELD(dots), FIELD(sound));
}
REGISTER(TextBubbleChat);

void TextBubbleChat::SetInfo(const Sprite& iconSprite, const std::string& characterName) {
  if (icon) icon->SetSprite(iconSprite);
  LocalizeConstants::SetCentredText(nameText, characterName);
}

// The list knows its size only once the bubble has been laid out.
void TextBubbleChat::Enabled() { Start(Fit()); }
Task TextBubbleChat::Fit() {
  co_await NextFrame();
  if (node->Parent()) Layout::Update(node->Parent());
}

void TextBubbleChat::ShowDots(bool on) {
  if (dots) dots->SetActive(on);
}

// Without dots or a label the bubble never counts as typing, which is why LateFrame() can use
// storyText unchecked.
void TextBubbleChat::ShowTyping() {
  if (!dots || !storyText) return;
  isTyping = true;
  ShowDots(true);
  storyText->node->SetActive(false);
}

void TextBubbleChat::Arrive() {
  isTyping = false;
  ShowDots(false);
  if (storyText) storyText->node->SetActive(true);
  if (paper) {
    // The paper starts at 0.7 of its size and grows to full in a quarter of a second, slightly
    // past it and back.
    paper->SetScale({0.7f, 0.7f});
    Tween::Scale(paper, 1, 0.25f).Eased(Ease::OutBack);
  }
  if (sound) flow::MusicManager::Instance().PlaySound(sound, 1);
  arrived.Raise();
}

void TextBubbleChat::LateFrame() {
  if (isTyping && !storyText->Text().empty()) Arrive();
}

}  // namespace vym
