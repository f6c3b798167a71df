#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "engine/template/Describe.h"
#include "story/stage/Character.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

// A figure beside the cast that looks like one of them whenever it is shown: a reflection, a photograph,
// another pose.
//   <Figure person="Maya" pose="phone"><also><YouSimilar original="You"/></also>
// What it doesn't share it has from its own template. Without a person it has the body, too.
class YouSimilar : public Component {
 public:
  static void Describe(Description<YouSimilar, Component>& it) {
    it.Fields(FIELD(original), FIELD(sharesDress), FIELD(sharesHair), FIELD(sharesSkin));
  }

 protected:
  void Enabled() override {
    auto* figure = node->GetBelow<Figure>(Hidden::Too);
    Character* who = original ? original->GetClone() : nullptr;
    if (!figure || !who) return;
    auto* clothes = who->node->Need<CharacterClothes>();
    if (sharesSkin) figure->LookLike(*who->node->GetBelow<Figure>(Hidden::Too));
    if (sharesDress) figure->Wear(clothes->GetLevelDress(clothes->CurrentDress()));
    if (sharesHair) figure->DoHair(who->node->Need<CharacterHairstyles>()->CurrentHair());
  }

 private:
  Ref<Character> original;
  bool sharesDress = true, sharesHair = true, sharesSkin = true;
};
REGISTER(YouSimilar);

}  // namespace vym
