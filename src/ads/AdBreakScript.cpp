#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Marks where older chapters had their ads: it goes when the scene begins.
class AdBreakScript : public Component {
 public:
  static void Describe(Description<AdBreakScript, Component>&) {}

 protected:
  void Started() override { Destroy(node); }
};
REGISTER(AdBreakScript);

}  // namespace vym
