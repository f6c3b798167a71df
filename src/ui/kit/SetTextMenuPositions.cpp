/*
 * Puts its node, as it starts, into one of two placements held in the template; a story rule
 * decides which.
 */
#include "engine/template/Describe.h"
#include "state/StoryRules.h"
#include "ui/fit/RectData.h"

using namespace engine;

namespace vym {

// Where the menu of text choices stands.
class SetTextMenuPositions : public Component {
 public:
  static void Describe(Description<SetTextMenuPositions, Component>& it) {
    it.Fields(FIELD(rectTransformData1), FIELD(rectTransformData2));
  }

 protected:
  void Started() override {
    // The rule is read only in this call, so a later change of it does not move the node.
    ApplyRectTransformData(node,
                           Has(StoryRule::TextMenuHasItsNewPlace) ? rectTransformData1 : rectTransformData2);
  }

 private:
  RectTransformData rectTransformData1, rectTransformData2;
};
REGISTER(SetTextMenuPositions);

}  // namespace vym
