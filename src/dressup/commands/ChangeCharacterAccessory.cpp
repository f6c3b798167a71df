/*
 * Turns one script command into a change of what a character wears. The fields go into a
 * PlaceChange, which decides between adding, emptying one place and clearing all, and the two
 * lambdas carry that out on the character's CharacterAccessories.
 */
#include "dressup/commands/PlaceChange.h"
#include "dressup/looks/CharacterAccessories.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/stage/Character.h"

using namespace engine;

namespace vym {

// <ChangeCharacterAccessory character="You" accessory="spectacles"/>
class ChangeCharacterAccessory : public flow::Command {
 public:
  static void Describe(Description<ChangeCharacterAccessory, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(accessory), FIELD(isMultiple), FIELD(accessoryPlacement),
              FIELD(removeAll), FIELD(removeFromMultiple), FIELD(accessoryPlacementRemove));
  }

  void OnEnter() override {
    character = character->GetClone();
    auto* worn = character->node->Need<CharacterAccessories>();
    // Filled by position, so the order must be that of PlaceChange's members: swapped flags or
    // numbers would still compile.
    PlaceChange change{accessory,          isMultiple,         removeAll,
                       removeFromMultiple, accessoryPlacement, accessoryPlacementRemove};
    // With isMultiple and accessoryPlacement 2, "spectacles" goes to place 2; without isMultiple
    // it goes to place 0, whatever accessoryPlacement says.
    change.Apply([worn](int order, const std::string& name) { worn->AddAccessory(order, name); },
                 [worn] { worn->RemoveAllAccessories(); });
    Continue();
  }

 private:
  Ref<Character> character;
  std::string accessory;
  bool isMultiple = false, removeAll = false, removeFromMultiple = false;
  int accessoryPlacement = 0, accessoryPlacementRemove = 0;
};
REGISTER(ChangeCharacterAccessory);

}  // namespace vym
