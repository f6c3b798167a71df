/*
 * Colours the picture through the CCTV shader: the base class is given the shader's path, and
 * RenderShader() copies the fields into the material at each call.
 */
#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "story/commands/EnableShader.h"

using namespace engine;

namespace vym {

// As a security camera sees it.
class CCTVEffect : public EnableShader {
 public:
  CCTVEffect() : EnableShader("Shaders/CCTV") {}
  static void Describe(Description<CCTVEffect, EnableShader>& it) {
    it.Fields(FIELD(xOffset), FIELD(yOffset), FIELD(exponential), FIELD(clampValue), FIELD(speed),
              FIELD(cctvColor));
  }
  void RenderShader(Material& material) override {
    // Loaded at the first call and kept for the later ones.
    if (!lines) lines = Sprite::FromPath("Shaders/cctvImage");
    material.Set("_Xoffset", xOffset);
    material.Set("_Yoffset", yOffset);
    material.Set("_Exp", exponential);
    material.Set("_Lines", lines);
    material.Set("_ClampValue", clampValue);
    // Ten seconds of game time at -0.04 give -0.4; the sign of speed sets the direction.
    material.Set("_Speed", float(Clock::Game() * speed));
    material.Set("_CctvColor", cctvColor);
  }
  std::string GetSummary() const override { return "CCTV Effect"; }

 private:
  float xOffset = 1.09f, yOffset = -0.58f, exponential = 5.73f, clampValue = 0.67f, speed = -0.04f;
  Color cctvColor{1, 0, 0, 1};
  Sprite lines;
};
REGISTER(CCTVEffect);

}  // namespace vym
