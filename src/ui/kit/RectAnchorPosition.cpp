#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/fit/RectData.h"

using namespace engine;

namespace vym {

// Places several nodes at its start; each is named by its path from here.
class RectAnchorPosition : public Component {
 public:
  static void Describe(Description<RectAnchorPosition, Component>& it) {
    it.Fields(FIELD(LocalRectTransform));
  }

 protected:
  void Started() override {
    for (const auto& [path, data] : LocalRectTransform) {
      if (Node* target = node->Find(path)) RectData::ApplyGlobalRectData(target, data);
    }
  }

 private:
  struct Placement {
    std::string Rect;
    RectData Data;
    RECORD(Rect, Data)
  };
  std::vector<Placement> LocalRectTransform;
};
REGISTER(RectAnchorPosition);

}  // namespace vym
