#pragma once

#include <string>

#include "ui/popups/Popup.h"

namespace engine {
class Label;
}

namespace vym {

// What all notices and questions share: a box that springs up, with a title and a text that suit the
// language.
class MessagePopup : public Popup {
 public:
  static void Describe(engine::Description<MessagePopup, Popup>& it);
  void PrepareEnablePanel(bool instant) override;

 protected:
  // Without a language it is the game's.
  void SetTexts(const std::string& title, const std::string& desc, std::string language);

  engine::Ref<engine::Node> content;
  engine::Ref<engine::Label> titleText, descText;
};

}  // namespace vym
