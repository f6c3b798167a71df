#pragma once

#include "engine/picture/Material.h"
#include "flow/Command.h"

namespace vym {

// Filters the whole picture from now on: with a shader of the story's own, or by one of the kinds derived
// from this.
class EnableShader : public flow::Command {
 public:
  explicit EnableShader(std::string shader = "") : shader(std::move(shader)) {}
  static void Describe(engine::Description<EnableShader, flow::Command>& it);
  void OnEnter() override;

  // Before each frame is drawn: gives the filter its values.
  virtual void RenderShader(engine::Material& material) {}

 protected:
  std::string shader;
};

}  // namespace vym
