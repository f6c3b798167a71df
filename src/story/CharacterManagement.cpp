#include "story/CharacterManagement.h"

#include "engine/Describe.h"

using namespace engine;

namespace vym {

void CharacterManagement::Describe(Description<CharacterManagement, Component>& it) {}
REGISTER(CharacterManagement);

void CharacterManagement::SetAll() {}
void CharacterManagement::ResetAll() {}
void CharacterManagement::ChangeNumberofCharacters(int) {}
void CharacterManagement::ChangeOtherCharacter(Character*) {}
void CharacterManagement::TalkingCharacter(Character*, const std::string&) {}
void CharacterManagement::NoCharacter() {}
SayDialog* CharacterManagement::ActiveDialogBox(const std::string&, bool) const { return nullptr; }
void CharacterManagement::ActiveView(flow::View*) {}
void CharacterManagement::BringIn(Character*, Place, Side) {}
void CharacterManagement::Glide(Character*, Place, Side) {}
const CharacterManagement::Spots& CharacterManagement::GetSpots() const {
  static constexpr Spots wide{
      {Mirrored(3.6f, 0, 0.2f), Mirrored(0.7f, -0.9f, 0.4f), Mirrored(1, 0.3f, 0.3f)}};
  return wide;
}

}  // namespace vym
