#pragma once

#include <string>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "remote/values/Reward.h"

namespace engine {
class Image;
}

namespace vym {

// One page of a choice between pictures.
class ImageOption : public engine::Component {
 public:
  static void Describe(engine::Description<ImageOption, engine::Component>& it);

  void SetInfo(const engine::Sprite& sprite, const std::string& optionText, engine::Action action, int id,
               Reward::Type type);
  void SetInfo(const engine::Sprite& sprite, const std::string& optionText, const std::string& hintText,
               int amount, bool isUnlocked, engine::Action action, int id, Reward::Type type);
  void OnAction() { action(); }

  std::string optionText, hintText;
  int amount = 0, id = 0;
  bool isUnlocked = false;
  Reward::Type rewardType{};

 private:
  engine::Ref<engine::Image> propImage, propImageFull;  // for square pictures, and for all others
  engine::Action action;
};

}  // namespace vym
