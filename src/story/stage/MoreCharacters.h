#pragma once

#include "story/stage/CharacterManagement.h"

namespace vym {

// A stage whose places are the same on every screen.
class MoreCharacters : public CharacterManagement {
 public:
  static void Describe(engine::Description<MoreCharacters, CharacterManagement>& it);

 protected:
  const Spots& GetSpots() const override { return usual; }
};

}  // namespace vym
