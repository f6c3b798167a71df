#include "engine/picture/Mask.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "flow/Command.h"

using namespace engine;

namespace vym {

// Shows of something only what lies where a picture is opaque.
class AddMaskCommand : public flow::Command {
 public:
  static void Describe(Description<AddMaskCommand, flow::Command>& it) {
    it.Fields(FIELD(maskImage), FIELD(target));
  }
  void OnEnter() override {
    if (maskImage && target) {
      target->SetSize(maskImage.Size() / Sprite::PixelsPerUnit);
      target->GetOrAdd<Mask>()->SetSprite(maskImage);
    }
    Continue();
  }

 private:
  Sprite maskImage;
  Ref<Node> target;
};
REGISTER(AddMaskCommand);

}  // namespace vym
