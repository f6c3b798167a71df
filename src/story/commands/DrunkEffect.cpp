/*
 * Gives the drunk shader its own running time together with the strength of the waves and the
 * scale of the picture.
 */
#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "story/commands/EnableShader.h"

using namespace engine;

namespace vym {

// Everything sways, and goes on from where it was when it sways again.
class DrunkEffect : public EnableShader {
 public:
  DrunkEffect() : EnableShader("Shaders/Drunk") {}
  static void Describe(Description<DrunkEffect, EnableShader>& it) {
    it.Fields(FIELD(speed), FIELD(wave), FIELD(UVscale));
  }
  void RenderShader(Material& material) override {
    // Adding up frame times, instead of reading the clock, keeps t unchanged between uses. Half a
    // second at 3.22 adds 1.61.
    t += Clock::Delta() * speed;
    material.Set("time", t);
    material.Set("_WaveX", wave.x);
    material.Set("_WaveY", wave.y);
    material.Set("_UVscaleX", UVscale.x);
    material.Set("_UVscaleY", UVscale.y);
  }
  std::string GetSummary() const override { return "Drunk Effect"; }

 private:
  float speed = 3.22f, t = 0;
  Vec2 wave{1.5f, 2.46f}, UVscale{0.01f, 0.01f};
};
REGISTER(DrunkEffect);

}  // namespace vym
