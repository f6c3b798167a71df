#pragma once

#include "engine/tree/Component.h"

namespace engine {
class Image;
}

namespace vym::RateSystem {

class StarToggle : public engine::Component {
 public:
  static void Describe(engine::Description<StarToggle, engine::Component>& it);
  void SetState(bool on);
  // Grows or shrinks to it after a delay, whatever it was doing.
  void SetState(bool on, float delay);

 private:
  engine::Ref<engine::Image> frontPatch;  // the lit star
};

}  // namespace vym::RateSystem
