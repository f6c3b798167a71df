/*
 * Chooses one of two sprites each time the component is enabled, from a number kept in the synced
 * store.
 */
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// One of two hearts, by a choice that the player made.
class DualCharacterHeartPNG : public Component {
 public:
  static void Describe(Description<DualCharacterHeartPNG, Component>& it) {
    it.Fields(FIELD(heartPngOne), FIELD(heartPngTwo), FIELD(CharPrefString));
  }

 protected:
  void Enabled() override {
    // A key that was never saved counts as 1 and gives heartPngOne; any other number, 0 included,
    // gives heartPngTwo.
    bool isFirst = In(Store::Synced).GetInt(CharPrefString, 1) == 1;
    node->Need<SpriteRenderer>()->SetSprite(isFirst ? heartPngOne : heartPngTwo);
  }

 private:
  Sprite heartPngOne, heartPngTwo;
  std::string CharPrefString;
};
REGISTER(DualCharacterHeartPNG);

}  // namespace vym
