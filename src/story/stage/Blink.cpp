#include "engine/app/Random.h"
#include "engine/picture/Visual.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// Closes the eyes for a moment now and then: the picture beside it shows them closed.
class Blink : public Component {
 public:
  static void Describe(Description<Blink, Component>& it) {}

 protected:
  void Enabled() override { Start(Run()); }

 private:
  Task Run() {
    while (true) {
      node->Need<Visual>()->SetAlpha(0);
      co_await Seconds(Random::Range(1.8f, 5.f));
      node->Need<Visual>()->SetAlpha(1);
      co_await Seconds(0.12);
    }
  }
};
REGISTER(Blink);

}  // namespace vym
