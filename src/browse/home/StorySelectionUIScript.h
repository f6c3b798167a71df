#pragma once

#include "engine/tree/Component.h"
#include "state/GameConfig.h"

namespace engine {
class ScrollView;
}

namespace vym {

class FloaterDragSnap;

// The home screen: it tidies up after the screen before, greets the player, and begins anew when another
// device has sent its progress.
class StorySelectionUIScript : public engine::Component {
 public:
  static void Describe(engine::Description<StorySelectionUIScript, engine::Component>& it);
  void onScroll();
  // Only banners reach up behind the counters, and leave a corner free for the button that floats.
  void BeginWith(GameConfig::Categories firstRow);
  // The terms, to be accepted once more.
  static void ShowVymConcent();

 protected:
  void Enabled() override;
  void Started() override;

 private:
  void OnCloudDataUpdate();
  void OnLoginProcessComplete(bool success);
  engine::Task StartBanners();

  bool hasBannersOnTop = true;

  engine::Ref<engine::Node> devider;  // the ground of the bar on top, while rows pass below it
  engine::Ref<engine::ScrollView> rows;
  engine::Ref<FloaterDragSnap> floater;
};

}  // namespace vym
