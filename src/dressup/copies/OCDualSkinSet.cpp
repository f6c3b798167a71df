#include "engine/template/Describe.h"
#include "state/Saved.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

// A figure whose skin follows a choice of the story, when it is shown: 3 is its own tone, all others the
// second.
class OCDualSkinSet : public Component {
 public:
  static void Describe(Description<OCDualSkinSet, Component>& it) { it.Fields(FIELD(OCSkinChoice)); }

 protected:
  void Enabled() override {
    int chosen = In(Store::Synced).GetInt(OCSkinChoice, 1);
    if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) figure->Colour(chosen == 3 ? 1 : 2);
  }

 private:
  std::string OCSkinChoice;  // the key
};
REGISTER(OCDualSkinSet);

}  // namespace vym
