#include "dressup/looks/CharacterClothes.h"
#include "dressup/trays/DressSelectionIngame.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "story/stage/OutfitTier.h"

using namespace engine;

namespace vym {

// Lids that fit the outfit of one chapter, for somebody whose mask or make-up comes with it: an animation of
// the face calls EyeBlinkAnimEvent.
class EyeBlinkChange : public Component {
 public:
  static void Describe(Description<EyeBlinkChange, Component>& it) {
    it.Fields(FIELD(cheapBlink), FIELD(expensiveBlink), FIELD(exceptionalBlink), FIELD(levelGOO))
        .Operations(OPERATION(EyeBlinkAnimEvent));
  }

  void EyeBlinkAnimEvent() {
    int worn = levelGOO && levelGOO->IsActiveInTree() ? Worn() : 1;
    const Ref<Node>* lids[] = {&cheapBlink, &expensiveBlink, &exceptionalBlink};
    for (int i = 0; worn > 0 && i < 3; ++i) {
      if (*lids[i]) (*lids[i])->SetActive(worn == i + 2);
    }
  }

 private:
  // What is tried on, else what was chosen: 1 to 4 as in the tray; 0 when nobody has chosen.
  static int Worn() {
    if (auto* tray = Scenes::Find<DressSelectionIngame>()) return tray->Worn();
    std::string last = CharacterClothes::LastChosen("You", 24, 8);
    for (int choice = 2; choice <= 4; ++choice) {
      if (last.ends_with(outfitTiers[choice - 1].name)) return choice;
    }
    return 0;
  }

  Ref<Node> cheapBlink, expensiveBlink, exceptionalBlink;
  Ref<Node> levelGOO;  // the chapter
};
REGISTER(EyeBlinkChange);

}  // namespace vym
