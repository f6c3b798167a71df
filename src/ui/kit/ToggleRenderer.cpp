#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Blinks the picture on its node, or shows or hides it once after a while.
class ToggleRenderer : public Component {
 public:
  static void Describe(Description<ToggleRenderer, Component>& it) {
    it.Fields(FIELD(Duration), FIELD(State), FIELD(Repeat), FIELD(RepeatTime));
  }

 protected:
  void Enabled() override {
    if (!node->Get<Image>()) return SetEnabled(false);
    Show(State);
    Start(Blink());
  }

 private:
  // Without a number it never ends.
  Task Blink() {
    int left = Repeat ? std::abs(RepeatTime) : 1;
    bool shown = State, forever = Repeat && left == 0;
    while (forever || left-- > 0) {
      co_await Seconds(Duration);
      shown = !shown;
      Show(shown);
    }
    if (Repeat) State = shown;
    SetEnabled(false);
  }
  void Show(bool on) { node->Get<Image>()->SetEnabled(on); }

  float Duration = 3;
  bool State = true, Repeat = false;
  int RepeatTime = 0;
};
REGISTER(ToggleRenderer);

}  // namespace vym
