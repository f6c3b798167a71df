#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// No blinking is seen behind what covers the eyes.
class EyeBlinkChanger : public Component {
 public:
  static void Describe(Description<EyeBlinkChanger, Component>& it) {
    it.Fields(FIELD(mc_BlinkSprite), FIELD(accessories));
  }

 protected:
  void Enabled() override { Every(1.5, 1.5, {this, &EyeBlinkChanger::Look}); }

 private:
  void Look() {
    mc_BlinkSprite->SetEnabled(std::ranges::none_of(
        accessories, [](const Ref<Node>& accessory) { return accessory && accessory->IsActiveInTree(); }));
  }

  Ref<SpriteRenderer> mc_BlinkSprite;
  std::vector<Ref<Node>> accessories;
};
REGISTER(EyeBlinkChanger);

}  // namespace vym
