#include "story/stage/CharacterManagementFull.h"

#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

void CharacterManagementFull::Describe(Description<CharacterManagementFull, CharacterManagement>& it) {}
REGISTER(CharacterManagementFull);

const CharacterManagement::Spots& CharacterManagementFull::GetSpots() const {
  static const float size = GameConstants::GetCharacterScale().y;
  static const Vec2 place = GameConstants::GetCharacterPos();
  static const Spot beside = Mirrored(place.x, place.y, size),
                    usualBeside{{-1.12f, -1.3f}, {1.06f, -1.3f}, size};
  static const Spots usual{{Mirrored(4.1f, -1.3f, size), usualBeside, usualBeside}},
      tall{{Mirrored(4.1f, -1.3f, size), beside, beside}},
      call{{Mirrored(4.1f, -1.3f, 0.4f), Mirrored(0.66f, -1.24f, 0.4f), Mirrored(0.92f, -0.88f, 0.3f)},
           false};
  return IsPhoneCall() ? call : IsTallScreen() ? tall : usual;
}

// Two people want the width of a screen of 9:18. On longer ones they are smaller, but at most by a tenth:
// below that one sees where their legs end. In a call only one of them stands before the phone.
float CharacterManagementFull::PeopleScale() const {
  return IsPhoneCall() ? 1 : std::clamp(2 * DeviceSize::AspectRatio(), 0.9f, 1.f);
}

}  // namespace vym
