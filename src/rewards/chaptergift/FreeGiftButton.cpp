#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "rewards/chaptergift/EndScreenRewardUI.h"
#include "ui/popups/Popup.h"

using namespace engine;

namespace vym {

// The present on the end screen: it hops as soon as chapters have filled it, and opens the gift, or a look at
// how many are missing.
class FreeGiftButton : public Component {
 public:
  static void Describe(Description<FreeGiftButton, Component>& it) {
    it.Fields(FIELD(present), FIELD(tag)).Operations(OPERATION(OnTap));
  }
  void OnTap() { EndScreenRewardUI::Open({this, &FreeGiftButton::Refresh}); }

 protected:
  void Created() override {
    if (!Popup::Exists("EndScreenRewardPopup")) node->SetActive(false);
  }
  void Enabled() override { Every(0, 1, {this, &FreeGiftButton::Refresh}); }

 private:
  void Refresh() {
    auto* gift = ChapterComepleteModule::Registered();
    bool ready = gift && gift->IsRewardReady();
    tag->SetActive(ready);
    if (ready && !hopping.IsPlaying()) {
      hopping = Tween::Sequence(this)
                    .Append(Tween::PunchPosition(present, {0, 26}, 0.6f, 3))
                    .Join(Tween::PunchRotation(present, 9, 0.9f, 5))
                    .Append(Tween::Call(this, 1, {}));
    }
  }

  Ref<Node> present, tag;
  Tween hopping;
};
REGISTER(FreeGiftButton);

}  // namespace vym
