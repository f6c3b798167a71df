#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/motion/Curve.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"

namespace engine {

// Moves its node as its template says: one of several movements at a time, by name. Places, sizes, angles and
// opacities are changes of how the node stood before, so that one animation fits many nodes.
//   <Animation plays="Idle"><set field="movements">{
//     "Idle": {"loop": true, "y": [[0, 0], [0.6, 12], [1.2, 0]]},
//     "Hit": {"frames": ["Moles/Hit1", "Moles/Hit2"], "seconds": 0.3, "calls": [{"at": 0.3, "name":
//     "OnGone"}]}
//   }</set></Animation>
class Animation : public Component {
 public:
  static void Describe(Description<Animation, Component>& it);

  struct Call {
    float at = 0;
    std::string name;  // of an operation that something here or above offers
    RECORD(at, name)
  };
  struct Movement {
    float seconds = 0;  // none: as long as its curves
    bool loop = false;
    std::vector<Sprite> frames;  // share its time
    Curve x, y, scale, scaleX, scaleY, rotation, alpha;
    std::vector<Call> calls;
    RECORD(seconds, loop, frames, x, y, scale, scaleX, scaleY, rotation, alpha, calls)
    float Length() const;
  };

  // From its beginning. At its end the node stays as it is then.
  void Play(const std::string& movement);
  // To a share of its time, so that equal things do not move in step.
  void JumpTo(float share);
  // The node stands again as before.
  void Stop();
  // None once it has ended.
  const std::string& Playing() const { return playing; }

  std::map<std::string, Movement> movements;
  std::string plays;  // whenever it is switched on
  bool realTime = false;

 protected:
  void Enabled() override;
  void EachFrame() override;
  void Disabled() override { Stop(); }

 private:
  struct Pose {
    Vec2 position, scale;
    float rotation = 0, alpha = 1;
    Sprite sprite;
  };
  void Show(const Movement& movement, float time);

  std::optional<Pose> rest;  // while it does not stand so
  std::string playing;
  float passed = 0;
};

}  // namespace engine
