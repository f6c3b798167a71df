#pragma once

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"
#include "state/GameConfig.h"

namespace vym {

class MoodRetroThumbnail : public engine::Component {
 public:
  static void Describe(engine::Description<MoodRetroThumbnail, engine::Component>& it);
  void SetInfo(GameConfig::Categories category, const engine::Sprite& banner,
               engine::ActionWith<GameConfig::Categories> openChild);
  void Play() { openChild(category); }

 private:
  GameConfig::Categories category{};
  engine::ActionWith<GameConfig::Categories> openChild;
  engine::Ref<engine::Image> thumbImage;
};

}  // namespace vym
