#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/stage/Character.h"

using namespace engine;

namespace vym {

// Puts on what was chosen at a dress-up, with its hairstyle, a costume that the story prescribes, or the
// usual clothes:
//   <ChangeCharacterClothes character="You" isPurchased="true" levelPurchasedIn="2"/>
//   <ChangeCharacterClothes character="You" clothes="scrubs"/>
//   <ChangeCharacterClothes character="You"/>
// A chapter begins with it, and so does each block with a save point behind a dress-up: whoever takes the
// story up there is dressed too.
class ChangeCharacterClothes : public flow::Command {
 public:
  static void Describe(Description<ChangeCharacterClothes, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(clothes), FIELD(isPurchased), FIELD(levelPurchasedIn),
              FIELD(isHairUsed), FIELD(hairPurchasedIn));
  }

  void OnEnter() override {
    character = character->GetClone();
    auto* wardrobe = character->node->Need<CharacterClothes>();
    if (isPurchased && levelPurchasedIn > 0) {
      wardrobe->WearPurchasedDressFromLevel(levelPurchasedIn);
    } else if (!clothes.empty()) {
      wardrobe->ChangeDress(clothes);
    } else {
      wardrobe->UpdateToAvatarDefault();
    }
    auto* hairstyles = character->node->Need<CharacterHairstyles>();
    if (levelPurchasedIn > 0 || hairPurchasedIn > 0) {
      hairstyles->WearHairOfLevel(levelPurchasedIn, hairPurchasedIn, isHairUsed);
    }
    Continue();
  }

  std::string GetSummary() const override {
    return isPurchased && levelPurchasedIn > 0
               ? fmt::format("Purchased dress from level {}", levelPurchasedIn)
               : "Wear Dress " + clothes;
  }

 private:
  Ref<Character> character;
  std::string clothes;
  bool isPurchased = false, isHairUsed = false;
  int levelPurchasedIn = 0, hairPurchasedIn = 0;  // chapters, counted across parts
};
REGISTER(ChangeCharacterClothes);

}  // namespace vym
