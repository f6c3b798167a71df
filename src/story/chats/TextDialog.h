#pragma once

#include "engine/template/Template.h"
#include "story/lines/SayDialog.h"

namespace engine {
class ScrollView;
}
namespace flow {
class Command;
}

namespace vym {

class CharacterManagement;
class TextBubbleChat;

// A conversation in messages. Each line is a new bubble below the others: the player's on the right, what
// others write on the left, what nobody says in the middle. In a chat story it is the whole story; elsewhere
// it stands on a phone's screen.
class TextDialog : public SayDialog {
 public:
  static void Describe(engine::Description<TextDialog, SayDialog>& it);

  enum class BubbleRole { Centre, Left, Right, LeftThinking, RightThinking };
  static BubbleRole GetBubbleRole(const CharacterManagement* stage, bool isThinking);

  void SetCharacter(Character* character, engine::Node* flowchart) override;
  using SayDialog::SetCharacter;
  void ClearTextDialog();
  // The conversation ends above what stands on its lower edge; nothing stands there any more for none.
  void MakeRoom(const engine::Node* panel);

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void UpdateAlpha() override {}  // a conversation never fades
  void Write(Line line) override;

 private:
  static BubbleRole RoleOf(const Character* speaker, bool isThinking);
  const engine::Template& GetBubblePrefab(BubbleRole role) const;
  TextBubbleChat* NewBubble(BubbleRole role, Character* speaker);
  static float TypingTime(const std::string& text);
  void OnWait(flow::Command* wait);

  engine::ScrollView* View() const;
  void ShowLatest();
  engine::Task ScrollToLatest(bool slowly);
  engine::Task SlideList();
  void RemoveOldest();

  engine::Template leftBubblePrefab, rightBubblePrefab, leftThinkingBubblePrefab, rightThinkingBubblePrefab,
      centreBubblePrefab;
  engine::Ref<engine::Node> bubbleList;
  int maxNumberOfBubbles = 0;  // 0: as many as a chat keeps
  float slideTime = 0.3f;      // of a list that no view scrolls
  float listHeight = 0;        // which it has made room for
  engine::Color bubbleColor;   // of captions on older phones

  engine::Ref<Character> lastSpeaker;
  engine::Ref<TextBubbleChat> caption;  // the latest bubble, when nobody says it
  engine::Ref<TextBubbleChat> typing;   // of whoever writes while the story waits
  BubbleRole typingRole{};
  engine::TaskHandle scrolling;
};

}  // namespace vym
