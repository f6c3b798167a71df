#pragma once

#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "engine/tree/Node.h"
#include "ui/ToggleImage.h"

namespace engine {
class Button;
class Image;
class Label;
}  // namespace engine

namespace vym {

// One option of a text choice; the menu fills it.
class MenuOption : public engine::Component {
 public:
  static void Describe(engine::Description<MenuOption, engine::Component>& it);

  // Says that the option is opened by an ad.
  void SetAdLockOverlayVisible(bool visible) {
    if (adLockOverlay) adLockOverlay->SetActive(visible);
  }

  engine::Ref<engine::Button> button;
  engine::Ref<engine::Label> optionText, hintText, coinText;
  engine::Ref<ToggleImage> coinImage;
  engine::Ref<engine::Node> hintData, coinData, coinDataParticle, adLockOverlay;
  engine::Ref<engine::Image> optionImage, hintImage, hintBg;
  std::vector<engine::Sprite> hintBgs;
};

}  // namespace vym
