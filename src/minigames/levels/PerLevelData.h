#pragma once

#include <memory>

#include "engine/files/Record.h"
#include "engine/picture/Geometry.h"
#include "engine/picture/Sprite.h"

namespace vym {

// A level of a game in which one looks for something: the Level.json beside its pictures. Positions count
// from the picture's middle, to the right and up. Each game has its part of it.
struct PerLevelData {
  struct Item {
    std::string thing;
    engine::Vec2 position, size, spot;  // where it lies, how large it is drawn, and where a tap counts
    RECORD(thing, position, size, spot)
  };

  int levelId = 0;    // from 1
  engine::Vec2 size;  // of the picture

  // Hidden objects: what is to be found in "UNSOLVED". The first one is the picture "item_1" where it lies,
  // and "thumb_1" in the tray.
  std::vector<Item> items;

  // Odd man out: the one that is different in spriteA, and its row and column. Spot the difference: where
  // spriteB is different.
  std::string spriteA, spriteB;
  std::vector<engine::Vec2> diffPositions;
  std::vector<int> diffGridPosition;

  RECORD(levelId, size, items, spriteA, spriteB, diffPositions, diffGridPosition)

  std::string folder;  // of its files
  engine::Sprite GetSprite(const std::string& name) const {
    return engine::Sprite::FromPath(folder + "/" + name);
  }
};

// None when it could not be brought.
using Level = std::shared_ptr<const PerLevelData>;

}  // namespace vym
