/*
 * Is a filter with a fixed shader path, whose strength goes to the material whenever RenderShader
 * is called.
 */
#include "engine/template/Describe.h"
#include "story/commands/EnableShader.h"

using namespace engine;

namespace vym {

// Takes the colours out: 1 leaves black and white.
class MonochromeEffect : public EnableShader {
 public:
  MonochromeEffect() : EnableShader("Shaders/Monochrome") {}
  static void Describe(Description<MonochromeEffect, EnableShader>& it) { it.Fields(FIELD(monochromeValue)); }
  // The field is read at each call, so a change made while the filter is on still reaches the
  // picture.
  void RenderShader(Material& material) override { material.Set("_MonochromeValue", monochromeValue); }
  std::string GetSummary() const override { return "Mono Chrome Effect"; }

 private:
  float monochromeValue = 0.5f;
};
REGISTER(MonochromeEffect);

}  // namespace vym
