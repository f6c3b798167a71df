#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
class TextField;
}  // namespace engine

namespace vym {

class AutoPlay;
class Writer;

// Asks for the player's name in the middle of a chat.
class CustomizationChatUI : public engine::Component {
 public:
  static void Describe(engine::Description<CustomizationChatUI, engine::Component>& it);
  // While it is open, taps don't reach the story's lines.
  static inline engine::PerLaunch<bool> isEnabled{false};

  // name: the heroine's own, as long as the player has never chosen one.
  void SetInfo(bool male, engine::Action onDone, const engine::Sprite& mcSprite,
               const std::string& introduction, const std::string& name);
  void SubmitHandler();

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  engine::Task WriteIntro();
  void KeepName();

  engine::Ref<engine::TextField> inputField;
  engine::Ref<engine::Label> introText;
  engine::Ref<engine::Image> mcImage;
  bool isMale = false;
  engine::Action continueAction;
  std::string introTextString;
  engine::Ref<AutoPlay> autoPlay;
};

}  // namespace vym
