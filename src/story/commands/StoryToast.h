#pragma once

#include <string>

#include "engine/tree/Component.h"
#include "engine/tree/Node.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A short notice of the story that slides in from the right. It leaves when the player goes on from the next
// line, or when it is told to.
class StoryToast : public engine::Component {
 public:
  static void Describe(engine::Description<StoryToast, engine::Component>& it);

  // manual: it stays until HideToast.
  void SetInfo(const std::string& message, bool manual, const std::string& screen_id);
  // Whom it is about; without it there is only a heart.
  void ShowPerson(const engine::Sprite& portrait);
  void Show();
  void HideToast();

 protected:
  void Disabled() override;

 private:
  float Outside() const { return content->Size().x + 10; }

  engine::Ref<engine::Node> content, sign, person;
  engine::Ref<engine::Image> face;
  engine::Ref<engine::Label> messageText;
  std::string ScreenID;
  bool isLeaving = false;
};

}  // namespace vym
