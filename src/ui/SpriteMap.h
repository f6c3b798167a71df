#pragma once

#include <string>
#include <vector>

#include "engine/picture/Sprite.h"

namespace vym {

// A picture by its name.
struct SpriteMap {
  std::string Name;
  engine::Sprite SpriteImage;
  // None when no entry has the name.
  static engine::Sprite GetSprite(const std::vector<SpriteMap>& list, const std::string& name);
};

}  // namespace vym
