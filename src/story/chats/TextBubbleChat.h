#pragma once

#include <string>

#include "engine/picture/Image.h"
#include "engine/sound/Sound.h"
#include "engine/text/Label.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace vym {

// One message of a chat. Whoever writes it is seen typing first: three dots, until there is a text.
class TextBubbleChat : public engine::Component {
 public:
  static void Describe(engine::Description<TextBubbleChat, engine::Component>& it);

  void SetInfo(const engine::Sprite& iconSprite, const std::string& characterName);
  void ShowTyping();
  // With a small spring and a sound.
  void Arrive();
  bool IsTyping() const { return isTyping; }
  // Beside its words: what they tell goes on.
  void ShowDots(bool on);
  engine::Event<> arrived;

  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> nameText, storyText;

 protected:
  void Enabled() override;
  void LateFrame() override;

 private:
  engine::Task Fit();

  engine::Ref<engine::Node> paper, dots;
  engine::Sound sound;
  bool isTyping = false;
};

}  // namespace vym
