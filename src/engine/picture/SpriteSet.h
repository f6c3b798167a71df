#pragma once

#include <string>
#include <string_view>

#include "engine/picture/Sprite.h"

namespace engine {

// The pictures of one folder, which texts call by their names: SpriteSet::FromPath("UI/Emoji").
class SpriteSet {
 public:
  SpriteSet() = default;
  static SpriteSet FromPath(std::string_view folder);  // none when it has no pictures

  explicit operator bool() const { return !folder.empty(); }
  bool operator==(const SpriteSet&) const = default;

  bool Has(std::string_view name) const;
  // The picture ".notdef" stands in for a name that there is not; none when that is missing too.
  Sprite Find(std::string_view name) const;

 private:
  std::string folder;
};

}  // namespace engine
