#include "engine/motion/Ease.h"

#include <cmath>

namespace engine {

// The gathering half of each kind; the others are its mirror image.
static float Gather(Ease in, float t) {
  constexpr float past = 1.70158f;
  switch (in) {
    case Ease::InSine: return 1 - std::cos(t * 1.5707963f);
    case Ease::InQuad: return t * t;
    case Ease::InCubic: return t * t * t;
    case Ease::InExpo: return t <= 0 ? 0 : std::pow(2.f, 10 * (t - 1));
    case Ease::InBack: return t * t * ((past + 1) * t - past);
    default: return t;
  }
}

float Eased(Ease ease, float t) {
  if (ease == Ease::Linear || t <= 0 || t >= 1) return t <= 0 ? 0 : t >= 1 ? 1 : t;
  int place = int(ease) - int(Ease::InSine);  // in, out and in-out stand together
  Ease in = Ease(int(Ease::InSine) + place / 3 * 3);
  switch (place % 3) {
    case 0: return Gather(in, t);
    case 1: return 1 - Gather(in, 1 - t);
    default: return t < 0.5f ? Gather(in, t * 2) / 2 : 1 - Gather(in, 2 - t * 2) / 2;
  }
}

}  // namespace engine
