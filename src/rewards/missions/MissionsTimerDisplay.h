#pragma once

#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

enum class AdResult;

// How long a tier still rests, and the video that ends it.
class MissionsTimerDisplay : public engine::Component {
 public:
  static void Describe(engine::Description<MissionsTimerDisplay, engine::Component>& it);
  void WatchVideo();

  int tier = 1;

 protected:
  void EachFrame() override;

 private:
  void OnAdOver(AdResult result);
  engine::Ref<engine::Label> timertext;
};

}  // namespace vym
