/*
 * Hands its shader path and itself to the scene's ShaderEffect, hidden or not, and continues at
 * once; without a ShaderEffect it only continues.
 */
#include "story/commands/EnableShader.h"

#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "story/commands/ShaderEffect.h"

using namespace engine;

namespace vym {

void EnableShader::Describe(Description<EnableShader, flow::Command>& it) { it.Fields(FIELD(shader)); }
REGISTER(EnableShader);

void EnableShader::OnEnter() {
  if (auto* effect = Scenes::Find<ShaderEffect>(Hidden::Too)) effect->EnableShader(shader, this);
  Continue();
}

}  // namespace vym
