#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/stage/Character.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

// Everything but one character goes dark: <SetTriangle character="Bride" enable="true"/>
// "Highlights" is the light on them, "Mask" the dark around it; when it ends, its hole is larger than any
// screen.
class SetTriangle : public flow::Command {
 public:
  static void Describe(Description<SetTriangle, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(enable), FIELD(useExtraScale));
  }

  void OnEnter() override {
    character = character->GetClone();
    if (Node* highlights = character->node->Find("Highlights")) highlights->SetActive(enable);
    if (auto* figure = character->node->GetBelow<Figure>(Hidden::Too)) figure->SetLit(enable);
    float size = !enable ? 9 : useExtraScale ? 1.5f : 1.2f;
    if (Node* mask = character->node->Find("Mask")) {
      mask->SetScale(size);
      mask->SetActive(enable);
    }
    Continue();
  }

 private:
  Ref<Character> character;
  bool enable = false, useExtraScale = false;
};
REGISTER(SetTriangle);

}  // namespace vym
