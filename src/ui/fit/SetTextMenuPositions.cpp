#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "ui/fit/RectData.h"

using namespace engine;

namespace vym {

// The menu of text choices has its newer place from story 75 on.
class SetTextMenuPositions : public Component {
 public:
  static void Describe(Description<SetTextMenuPositions, Component>& it) {
    it.Fields(FIELD(rectTransformData1), FIELD(rectTransformData2));
  }

 protected:
  void Started() override {
    ApplyRectTransformData(node,
                           GameConstants::currentStoryNumber > 74 ? rectTransformData1 : rectTransformData2);
  }

 private:
  RectTransformData rectTransformData1, rectTransformData2;
};
REGISTER(SetTextMenuPositions);

}  // namespace vym
