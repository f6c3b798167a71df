#include "dressup/looks/CharacterHairstyles.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/stage/Character.h"

using namespace engine;

namespace vym {

// A hairstyle that the story prescribes, by its drawn name; or none at all.
class ChangeCharacterHairstyle : public flow::Command {
 public:
  static void Describe(Description<ChangeCharacterHairstyle, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(hairstyle), FIELD(removeAll));
  }

  void OnEnter() override {
    auto* hairstyles = character->node->Need<CharacterHairstyles>();
    removeAll ? hairstyles->RemoveAllHairstyles() : hairstyles->AddHairstyle(hairstyle);
    Continue();
  }

 private:
  Ref<Character> character;
  std::string hairstyle;
  bool removeAll = false;
};
REGISTER(ChangeCharacterHairstyle);

}  // namespace vym
