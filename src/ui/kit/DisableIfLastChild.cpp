/*
 * Switches its node off if the row above it is the last in its list, checked a frame after each
 * enabling or on request.
 */
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// A line between rows: the last row needs none.
class DisableIfLastChild : public Component {
 public:
  static void Describe(Description<DisableIfLastChild, Component>& it) {
    it.Operations(OPERATION(CheckAndDisable));
  }
  void CheckAndDisable() {
    Node* row = node->Parent();
    Node* list = row ? row->Parent() : nullptr;
    // In a list of 3 rows, only the one with index 2 loses its line.
    if (list && row->SiblingIndex() == list->ChildCount() - 1) node->SetActive(false);
  }

 protected:
  void Enabled() override { Start(Check()); }

 private:
  Task Check() {
    // Rows that are added in the same frame are counted too.
    co_await NextFrame();
    CheckAndDisable();
  }
};
REGISTER(DisableIfLastChild);

}  // namespace vym
