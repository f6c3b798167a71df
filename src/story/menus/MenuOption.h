#pragma once

#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "engine/tree/Node.h"

namespace engine {
class Button;
class Image;
class Label;
}  // namespace engine

namespace vym {

class PaidOption;

// The button of an answer; its menu fills it.
class MenuOption : public engine::Component {
 public:
  static void Describe(engine::Description<MenuOption, engine::Component>& it);

  // Strong: it costs something, or it stands out.
  void SetLook(const engine::Sprite& ground, bool strong);
  // Says that the option is opened by an ad.
  void SetAdLockOverlayVisible(bool visible) {
    if (adLockOverlay) adLockOverlay->SetActive(visible);
  }

  engine::Ref<engine::Button> button;
  engine::Ref<PaidOption> offer;
  engine::Ref<engine::Label> optionText, hintText;
  engine::Ref<engine::Node> hintData, adLockOverlay;
  engine::Ref<engine::Image> optionImage, hintImage, hintBg;
  std::vector<engine::Sprite> hintBgs;
};

}  // namespace vym
