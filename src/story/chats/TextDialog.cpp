/*
 * Turns each spoken line into a bubble at the end of a list and lets the writer fill it. While the
 * story waits, OnWait() may already put up a typing bubble for the next line; Write() then reuses
 * it if the side matches, or replaces it. The last speaker, the last caption and the typing bubble
 * are carried from line to line. New bubbles, their arrival and changes of room all end in
 * ShowLatest(), which scrolls to the end and trims the oldest bubbles.
 */
#include "story/chats/TextDialog.h"

#include <set>

#include "engine/app/Log.h"
#include "engine/layout/Layout.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/ScrollView.h"
#include "flow/FlowSignals.h"
#include "state/GameConstants.h"
#include "story/chats/ChatReturn.h"
#include "story/chats/StoryEmojiSettings.h"
#include "story/chats/TextBubbleChat.h"
#include "story/chats/ThemeArt.h"
#include "story/chats/WriterForTextDialog.h"
#include "story/lines/SpokenLine.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

void TextDialog::Describe(Description<TextDialog, SayDialog>& it) {
  it.Fields(FIELD(leftBubblePrefab), FIELD(rightBubblePrefab), FIELD(leftThinkingBubblePrefab),
            FIELD(rightThinkingBubblePrefab), FIELD(centreBubblePrefab), FIELD(bubbleList),
            FIELD(maxNumberOfBubbles), FIELD(slideTime));
}
REGISTER(TextDialog);

void TextDialog::Created() {
  SayDialog::Created();
  // UpdateAlpha() does nothing here, so the dialog has to be made visible once at the start.
  GetCanvasGroup()->SetAlpha(1);
  if (auto* art = Scenes::Find<ThemeArt>()) art->SetTopVisibility(true);
}

void TextDialog::Enabled() { flow::FlowSignals::OnWait->Add({this, &TextDialog::OnWait}); }
void TextDialog::Disabled() { flow::FlowSignals::OnWait->Remove({this, &TextDialog::OnWait}); }

// --- Whose side

TextDialog::BubbleRole TextDialog::RoleOf(const Character* speaker, bool isThinking) {
  if (!speaker) return BubbleRole::Centre;
  // The player is known by "you" in the object's name, in upper or lower case; such bubbles go to
  // the right.
  bool isPlayer = Letters::Lower(speaker->GetObjectName()).find("you") != std::string::npos;
  if (isPlayer) return isThinking ? BubbleRole::RightThinking : BubbleRole::Right;
  return isThinking ? BubbleRole::LeftThinking : BubbleRole::Left;
}

TextDialog::BubbleRole TextDialog::GetBubbleRole(const CharacterManagement* stage, bool isThinking) {
  return RoleOf(stage ? stage->TalkingCharacter() : nullptr, isThinking);
}

const Template& TextDialog::GetBubblePrefab(BubbleRole role) const {
  switch (role) {
    case BubbleRole::Left: return leftBubblePrefab;
    case BubbleRole::Right: return rightBubblePrefab;
    case BubbleRole::LeftThinking: return leftThinkingBubblePrefab;
    case BubbleRole::RightThinking: return rightThinkingBubblePrefab;
    default: return centreBubblePrefab;
  }
}

// --- A line

// Null when it cannot be shown; why was told.
TextBubbleChat* TextDialog::NewBubble(BubbleRole role, Character* speaker) {
  const Template& prefab = GetBubblePrefab(role);
  if (!prefab) {
    // Keyed by story and role, so a missing template is reported once for each pair and not at
    // every line.
    static PerLaunch<std::set<std::string>> told;
    std::string key = fmt::format("missing-{}-{}", GameConstants::currentStoryNumber, int(role));
    if (told->insert(key).second) {
      Log::Warning("{}: there is no bubble template for role {}; the message was not displayed", node->name,
                   int(role));
    }
    return nullptr;
  }
  auto* bubble = prefab.Instantiate<TextBubbleChat>(bubbleList);
  if (!bubble || !bubble->storyText) {
    Log::Error("{}: Selected chat bubble has no TextBubbleChat component with a storyText.", node->name);
    // The unusable node is already in the list and would stay there as an empty entry.
    if (bubble) Destroy(bubble->node);
    return nullptr;
  }
  if (speaker) {
    bubble->SetInfo(speaker->portraits.empty() ? Sprite() : speaker->portraits[0], speaker->DisplayName());
  }
  // Whoever writes on is not introduced again.
  bool isNamed = std::exchange(lastSpeaker, speaker) != speaker;
  // For speakers A, A, B the first and third bubbles show a name. A caption resets lastSpeaker to
  // null, so the next speaker is named again, even if it is the same one as before.
  if (bubble->nameText && speaker) {
    bubble->nameText->SetColor(speaker->nameColor);
    bubble->nameText->node->SetActive(isNamed);
  }
  // Anything new ends the dots of the previous caption; only a bubble without a speaker becomes
  // the next caption.
  if (caption) caption->ShowDots(false);
  caption = speaker ? nullptr : bubble;
  // In a chat story the template keeps its own colours. Elsewhere captions take the colour of the
  // last character set, and other bubbles a white of about 59 percent opacity.
  Image* ground = GameConstants::IsChatStory() ? nullptr : bubble->node->Get<Image>();
  if (ground) ground->SetColor(role == BubbleRole::Centre ? bubbleColor : Color{1, 1, 1, 150 / 255.f});
  // A typing bubble swaps its dots for text later, so the list is scrolled once more when that
  // happens.
  bubble->arrived.Add({this, &TextDialog::ShowLatest});
  return bubble;
}

void TextDialog::Write(Line line) {
  auto* writer = dynamic_cast<WriterForTextDialog*>(GetWriter());
  if (!writer) Log::Error("{}: WriterForTextDialog is required.", node->name);
  auto* stage = Scenes::Find<CharacterManagement>();
  BubbleRole role = GetBubbleRole(stage, line.isThinking);
  Character* speaker = stage ? stage->TalkingCharacter() : nullptr;
  bool wasSeenTyping = typing && typingRole == role;
  TextBubbleChat* bubble = wasSeenTyping ? typing.Get() : writer ? NewBubble(role, speaker) : nullptr;
  // Previews are made for Left only, so a thinking line from the same person, which is
  // LeftThinking, discards the preview and gets a bubble of its own.
  if (typing && !wasSeenTyping) Destroy(typing->node);
  typing = nullptr;
  // Nothing will be written, so the line is completed here; otherwise the story would wait for it
  // forever.
  if (!bubble) return line.onComplete();
  nameText = bubble->nameText;  // who speaks is told to the dialog after the line

  auto* emoji = StoryEmojiSettings::Shipped();
  if (emoji && emoji->IsStorySupported(GameConstants::currentStoryNumber)) {
    Label* label = bubble->storyText;
    label->advanced = true;
    label->SetSprites(emoji->ActiveSpriteAsset());
    label->SetFont(emoji->GetFontAsset(label->GetFont()));
    line.text = StoryEmojiTextProcessor::ReplaceSupportedEmoji(line.text, *emoji);
  }

  bool wasRead = ChatReturn::IsOn();
  bool comesFromOthers = role == BubbleRole::Left || role == BubbleRole::LeftThinking;
  // A new line from others shows dots first, and a tag such as {w=0.9} before the text holds back
  // the first letter. The player's lines and captions arrive at once. A bubble that was already
  // seen typing gets no second delay, and while the chat is being replayed there are neither dots
  // nor an arrival.
  if (!wasRead && comesFromOthers && !wasSeenTyping) {
    bubble->ShowTyping();
    line.text = fmt::format("{{w={:.1f}}}", TypingTime(line.text)) + line.text;
  } else if (!wasRead && !wasSeenTyping) {
    bubble->Arrive();
  }
  // The target has to be set first, or the text would go into the label of an earlier message.
  writer->SetTextTarget(bubble->storyText);
  writer->Start(writer->Write(line.text, true, line.waitForInput, false, line.stopVoiceover, {},
                              std::move(line.onComplete), wasRead));
  ShowLatest();
}

// Long enough to see the dots, and no longer.
float TextDialog::TypingTime(const std::string& text) {
  // 40 letters give 0.5 + 0.4 = 0.9 seconds; from 70 letters on it stays at 1.2.
  return std::min(1.2f, 0.5f + 0.01f * float(Letters::Count(text)));
}

// While the story waits, whoever writes next is seen typing; or what was told last goes on: "Dad is typing".
void TextDialog::OnWait(flow::Command* wait) {
  const auto& commands = wait->ParentBlock()->commandList;
  size_t next = size_t(wait->ParentBlock()->IndexOf(wait)) + 1;
  // Only the command right after the wait counts. At the end of the block, or before any other
  // kind of command, line is null and the role becomes Centre.
  auto* line = next < commands.size() ? dynamic_cast<SpokenLine*>(commands[next].Get()) : nullptr;
  typingRole = RoleOf(line ? line->_Character() : nullptr, false);
  if (typingRole != BubbleRole::Left && caption) caption->ShowDots(true);
  // Left is possible only with a line and a speaker, so line is not null below.
  if (typingRole != BubbleRole::Left || typing) return;
  typing = NewBubble(typingRole, line->_Character());
  if (!typing) return;
  typing->ShowTyping();
  ShowLatest();
}

// --- The list

ScrollView* TextDialog::View() const { return bubbleList ? bubbleList->GetAbove<ScrollView>() : nullptr; }

void TextDialog::ShowLatest() {
  // Only one scroll may run, or two would pull the list to different places.
  scrolling.Stop();
  scrolling = Start(ScrollToLatest(!ChatReturn::IsOn()));
}

Task TextDialog::ScrollToLatest(bool slowly) {
  ScrollView* view = View();
  co_await NextFrame();  // the new bubble is laid out
  if (!view) co_return co_await SlideList();
  if (slowly) co_await Tween::Scroll(view, {0, 0}, 0.4f).Eased(Ease::OutSine);
  // The oldest go after the movement, so the list does not jump under it. The layout is then
  // renewed and the view set to its end again, as the height has changed.
  RemoveOldest();
  Layout::Update(view->node);
  view->SetVerticalPosition(0);
}

// Without a view the list itself moves up by what has come.
Task TextDialog::SlideList() {
  RemoveOldest();
  Layout::Update(bubbleList);
  // If the list grows from 300 to 380, it moves up by 80 and listHeight becomes 380 for the next
  // time. Trimming comes first, so only the net growth counts.
  float grown = bubbleList->Size().y - std::exchange(listHeight, bubbleList->Size().y);
  Vec2 place = bubbleList->LocalPosition() + Vec2{0, grown};
  co_await Tween::MoveLocal(bubbleList, place, slideTime).Eased(Ease::InOutQuad);
}

void TextDialog::MakeRoom(const Node* panel) {
  ScrollView* view = View();
  if (!view) return;
  if (panel) Layout::Update(const_cast<Node*>(panel));
  constexpr float bookmark = 90;  // below the last message, while nothing else is there
  // A panel 300 high gives 210: the view loses 210 in height and moves up by 105, half of that.
  // Without a panel both go back to zero.
  float room = panel ? panel->Size().y - bookmark : 0;
  Vec2 size = view->node->SizeDelta();
  view->node->SetSizeDelta({size.x, -room});
  view->node->SetAnchoredPosition({0, room / 2});
  ShowLatest();
}

void TextDialog::RemoveOldest() {
  constexpr int keptByAChat = 20;
  // Zero or less means 20. With 23 bubbles the first three go, and they must go at once, because
  // the loop counts the children again each time.
  int kept = maxNumberOfBubbles > 0 ? maxNumberOfBubbles : keptByAChat;
  while (bubbleList->ChildCount() > kept) DestroyNow(bubbleList->Child(0));
}

void TextDialog::SetCharacter(Character* character, Node*) {
  // No character leaves the last colour in place for the captions that follow.
  if (character) bubbleColor = character->nameColor;
}

void TextDialog::ClearTextDialog() {
  if (bubbleList) bubbleList->DestroyChildren();
}

}  // namespace vym
