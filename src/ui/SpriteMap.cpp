#include "ui/SpriteMap.h"

#include "engine/app/Log.h"

using namespace engine;

namespace vym {

Sprite SpriteMap::GetSprite(const std::vector<SpriteMap>& list, const std::string& name) {
  auto found = std::ranges::find(list, name, &SpriteMap::Name);
  if (found != list.end()) return found->SpriteImage;
  Log::Warning("there is no picture '{}' in this list", name);
  return {};
}

}  // namespace vym
