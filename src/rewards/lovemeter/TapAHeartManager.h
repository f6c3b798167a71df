#pragma once

#include <vector>

#include "engine/tree/Component.h"

namespace engine {
class Animation;
class AudioSource;
class Image;
class Particles;
}  // namespace engine

namespace vym {

class Companion;

// One place with two people and a heart that is tapped until it is full. It shows what happens; the rules are
// TapAHeartUIController's.
class TapAHeartManager : public engine::Component {
 public:
  static void Describe(engine::Description<TapAHeartManager, engine::Component>& it);

  // The heart was tapped, and is full to this share.
  void OnTap(float full, int coins);
  // Nobody taps.
  void Rest();
  // It bursts when it was filled.
  void OnGameComplete(bool isWin);

 private:
  engine::Ref<engine::Image> heartMask, ring;
  engine::Ref<engine::Animation> HeartContainer;
  engine::Ref<engine::Node> heart, scores, NearCompanionPortrait;
  engine::Ref<engine::Particles> pieces, stream, burst;
  std::vector<engine::Ref<Companion>> companions;
  int taps = 0;
};

}  // namespace vym
