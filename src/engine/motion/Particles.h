#pragma once

#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/picture/Visual.h"

namespace engine {

// Many small pictures that fly from the node and fade: confetti, sparkles, coins. Pairs are ranges, places
// and speeds are in the node's units. It plays in real time, so that a paused game can still be celebrated.
//   <Particles burst="60" rate="0" sprites="UI/Icons/Star" colors="gold, berry" speed="500 900"/>
class Particles : public Visual {
 public:
  static void Describe(Description<Particles, Visual>& it);
  Particles() { catchesTouch = false; }

  // A burst at once, then so many a second until it is stopped; what flies then still ends its way.
  void Play();
  void Stop() { playing = false; }
  bool IsAlive() const { return playing || !flying.empty(); }
  void SetRate(float aSecond) { rate = aSecond; }

  void Draw(Painter& painter) override;

 protected:
  void Enabled() override;
  void EachFrame() override;
  void Disabled() override;

 private:
  struct Particle {
    Vec2 at, speed;
    float age, life, size, angle, spin;
    Sprite sprite;
    Color color;
  };
  void Emit();

  std::vector<Sprite> sprites;  // none: scraps of paper
  std::vector<Color> colors;
  int burst = 0;
  float rate = 0;
  bool playsAtOnce = true, playing = false;
  bool flutters = false;  // turns in the air like paper
  Vec2 life{0.8f, 1.2f}, speed{300, 600}, size{20, 40}, spin{-180, 180};
  Vec2 area;                           // around the node, where they begin
  float direction = 90, spread = 360;  // in degrees, against the clock from the right
  float gravity = 0, drag = 0;         // drag: the share of its speed that it loses in a second

  float due = 0;  // of the next by the rate
  std::vector<Particle> flying;
};

}  // namespace engine
