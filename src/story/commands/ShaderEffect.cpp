/*
 * Keeps the current filter's material together with the command that asked for it, so that the
 * command can refresh the material's values late in each frame.
 */
#include "story/commands/ShaderEffect.h"

#include "engine/picture/StageCamera.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "story/commands/EnableShader.h"

using namespace engine;

namespace vym {

void ShaderEffect::Describe(Description<ShaderEffect, Component>& it) {
  it.Operations(OPERATION(DisableShader));
}
REGISTER(ShaderEffect);

void ShaderEffect::EnableShader(const std::string& shader, vym::EnableShader* command) {
  enableShader = command;
  Use(Material::FromPath(shader));
}

void ShaderEffect::DisableShader() {
  enableShader = nullptr;
  Use(nullptr);
}

void ShaderEffect::Use(std::shared_ptr<Material> next) {
  material = std::move(next);
  // DisableShader comes here with null, which replaces the camera's effect with none.
  if (auto* camera = node->Get<StageCamera>()) camera->SetEffect(material);
}

void ShaderEffect::LateFrame() {
  // Without a command, the material keeps the values it last had.
  if (material && enableShader) enableShader->RenderShader(*material);
}

}  // namespace vym
