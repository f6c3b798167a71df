/*
 * Switches off the one effect it refers to and lets the story go on at once.
 */
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/commands/ShaderEffect.h"

using namespace engine;

namespace vym {

// Ends the filter of the picture: <DisableShader shaderEffect="Camera"/>
class DisableShader : public flow::Command {
 public:
  static void Describe(Description<DisableShader, flow::Command>& it) { it.Fields(FIELD(shaderEffect)); }
  void OnEnter() override {
    // With no effect set there is nothing to end, and the story still continues.
    if (shaderEffect) shaderEffect->DisableShader();
    Continue();
  }

 private:
  Ref<ShaderEffect> shaderEffect;
};
REGISTER(DisableShader);

}  // namespace vym
