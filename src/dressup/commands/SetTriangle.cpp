#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/stage/Character.h"

using namespace engine;

namespace vym {

// Shows who is meant, with the children "Highlights" and "Mask" of the character.
class SetTriangle : public flow::Command {
 public:
  static void Describe(Description<SetTriangle, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(enable), FIELD(useExtraScale));
  }

  void OnEnter() override {
    if (Node* highlights = character->node->Find("Highlights")) highlights->SetActive(enable);
    float size = !enable ? 9 : useExtraScale ? 1.5f : 1.2f;
    if (Node* mask = character->node->Find("Mask")) mask->SetScale({size, size});
    Continue();
  }

 private:
  Ref<Character> character;
  bool enable = false, useExtraScale = false;
};
REGISTER(SetTriangle);

}  // namespace vym
