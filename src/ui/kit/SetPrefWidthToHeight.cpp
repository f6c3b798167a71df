#include "engine/layout/LayoutElement.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// A row as high as it is wide.
class SetPrefWidthToHeight : public Component {
 public:
  static void Describe(Description<SetPrefWidthToHeight, Component>&) {}

 protected:
  void Created() override {
    auto* element = node->Need<LayoutElement>();
    element->SetPreferred({element->PreferredWidth(), node->SizeDelta().x});
  }
};
REGISTER(SetPrefWidthToHeight);

}  // namespace vym
