#include "engine/picture/SpriteSet.h"

#include "engine/files/Resources.h"

namespace engine {

SpriteSet SpriteSet::FromPath(std::string_view folder) {
  SpriteSet set;
  if (!Resources::List(fmt::format("{}/", folder), ".png").empty()) set.folder = folder;
  return set;
}

bool SpriteSet::Has(std::string_view name) const {
  return !folder.empty() && bool(Sprite::FromPath(fmt::format("{}/{}", folder, name)));
}

Sprite SpriteSet::Find(std::string_view name) const {
  if (folder.empty()) return {};
  Sprite sprite = Sprite::FromPath(fmt::format("{}/{}", folder, name));
  return sprite ? sprite : Sprite::FromPath(folder + "/.notdef");
}

}  // namespace engine
