#pragma once

#include "engine/template/Template.h"
#include "engine/tree/Component.h"

namespace vym {

// Where a prop is held into the picture.
class PropHolder : public engine::Component {
 public:
  static void Describe(engine::Description<PropHolder, engine::Component>& it);

  void ShowProp(const engine::Template& prop);
  void HideProp();
  // It stays until the player goes on from the next line.
  void RegSayContinue();
  void OnSayContinue();
  void OnStart() { node->SetActive(false); }

 protected:
  void Disabled() override;

 private:
  engine::Ref<engine::Node> propObject;
};

}  // namespace vym
