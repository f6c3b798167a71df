#include "engine/template/Describe.h"
#include "story/commands/EnableShader.h"

using namespace engine;

namespace vym {

// The edges of the picture sink into a colour.
class VignetteEffect : public EnableShader {
 public:
  VignetteEffect() : EnableShader("Shaders/Vignette") {}
  static void Describe(Description<VignetteEffect, EnableShader>& it) {
    it.Fields(FIELD(xOffset), FIELD(yOffset), FIELD(exponential), FIELD(vignetteColor));
  }
  void RenderShader(Material& material) override {
    material.Set("_Xoffset", xOffset);
    material.Set("_Yoffset", yOffset);
    material.Set("_Exp", exponential);
    material.Set("_VignetteColor", vignetteColor);
  }
  std::string GetSummary() const override { return "Vignette Effect"; }

 private:
  float xOffset = 1.09f, yOffset = -0.58f, exponential = 5.73f;
  Color vignetteColor{0, 0, 0, 1};
};
REGISTER(VignetteEffect);

}  // namespace vym
