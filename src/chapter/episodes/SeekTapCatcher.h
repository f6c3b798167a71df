#pragma once

#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"
#include "state/Saved.h"

namespace vym {

class MicrodramaStoryPlayer;
class SeekSign;

// Two quick taps on one half of the picture go ten seconds back or forward. Each device is shown that once.
class SeekTapCatcher : public engine::Component, public engine::Touchable {
 public:
  static void Describe(engine::Description<SeekTapCatcher, engine::Component>& it);

  void TryShowSeekTutorial();
  void HideSeekTutorial();

  Touchable* AsTouchable() override { return this; }
  void Pressed(const engine::Pointer& pointer) override;

 protected:
  void Created() override;

 private:
  static constexpr double TapWindow = 0.35, SeekStep = 10;
  static inline const OnDevice<int> seekHintSeen{"microdrama_seek_tutorial_shown"};
  enum class Side { None, Back, Forward };
  void SeekBy(Side side);
  engine::Task ShowSeekTutorial();

  engine::Ref<MicrodramaStoryPlayer> Owner;
  engine::Ref<SeekSign> Back, Forward;
  double lastTapTime = 0;
  Side lastTapSide = Side::None;
  engine::TaskHandle tutorial;
};

}  // namespace vym
