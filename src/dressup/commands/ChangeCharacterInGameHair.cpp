#include "dressup/looks/CharacterHairstyles.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "state/GameConstants.h"
#include "story/stage/Character.h"

using namespace engine;

namespace vym {

// Forgets the hairstyle that was chosen in this chapter, and may put on the avatar's at once.
class ChangeCharacterInGameHair : public flow::Command {
 public:
  static void Describe(Description<ChangeCharacterInGameHair, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(setDefaultHair));
  }

  void OnEnter() override {
    character = character->GetClone();
    if (auto* hairstyles = character->node->Get<CharacterHairstyles>()) {
      hairstyles->HairAtLevel(GameConstants::combinedChapterNumber()) = 0;
      hairstyles->TrayHair() = 0;
      if (setDefaultHair) hairstyles->SelectDefaultHairStyle(hairstyles->AvatarHair());
    }
    Continue();
  }
  std::string GetSummary() const override { return ""; }

 private:
  Ref<Character> character;
  bool setDefaultHair = false;
};
REGISTER(ChangeCharacterInGameHair);

}  // namespace vym
