#pragma once

#include "story/stage/CharacterManagement.h"

namespace vym {

// The stage for people who are seen from head to knee: both stand beside each other in the same line.
class CharacterManagementFull : public CharacterManagement {
 public:
  static void Describe(engine::Description<CharacterManagementFull, CharacterManagement>& it);

 protected:
  const Spots& GetSpots() const override;
  float PeopleScale() const override;
};

}  // namespace vym
