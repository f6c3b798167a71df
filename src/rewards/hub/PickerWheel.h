#pragma once

#include <array>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"
#include "remote/values/Reward.h"

namespace engine {
class AudioSource;
class Particles;
}  // namespace engine

namespace vym {

// The wheel of prizes. Where it stops is no chance: it goes through them one after the other, also from one
// day to the next. Every seam that passes flicks the pointer, which ticks.
class PickerWheel : public engine::Component {
 public:
  static void Describe(engine::Description<PickerWheel, engine::Component>& it);

  void SetInfo(const std::vector<Reward>& pieces);
  // Nothing while it spins. Told what it has stopped at.
  void Spin(engine::ActionWith<Reward> onEnd);
  bool IsSpinning() const { return spinning.IsPlaying(); }
  // It waits for the next spin.
  void Rest();

 protected:
  void EachFrame() override;

 private:
  int GetNextPieceIndex() const;
  void Turn(float degrees);
  void Tick(bool forwards);
  void Stop();

  engine::Ref<engine::Node> wheelCircle, pointer;
  std::array<engine::Ref<engine::Node>, 2> lights;
  engine::Ref<engine::AudioSource> sounds;
  engine::Ref<engine::Particles> winEffect;
  float spinDuration = 15;

  std::vector<Reward> wheelPieces;
  float pieceAngle = 360;
  float turned = 0;  // clockwise, in degrees
  float flick = 0, flickSpeed = 0;
  int landed = 0, ticks = 0;
  double lastHeard = 0;
  engine::ActionWith<Reward> onSpinEnd;
  engine::Tween spinning;
};

}  // namespace vym
