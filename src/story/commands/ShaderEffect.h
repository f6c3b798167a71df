#pragma once

#include "engine/picture/Material.h"
#include "engine/tree/Component.h"

namespace vym {

class EnableShader;

// Stands on the camera of a story and filters what it sees, as the latest command said.
class ShaderEffect : public engine::Component {
 public:
  static void Describe(engine::Description<ShaderEffect, engine::Component>& it);

  void EnableShader(const std::string& shader, vym::EnableShader* command);
  void DisableShader();

 protected:
  void LateFrame() override;

 private:
  void Use(std::shared_ptr<engine::Material> next);

  std::shared_ptr<engine::Material> material;
  engine::Ref<vym::EnableShader> enableShader;  // knows the values of this moment
};

}  // namespace vym
