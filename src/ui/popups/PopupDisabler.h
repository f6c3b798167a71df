#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Hides its node on a message.
class PopupDisabler : public engine::Component {
 public:
  static void Describe(engine::Description<PopupDisabler, engine::Component>& it);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  static constexpr const char* message = "EscapePressed";
  void OnEscape();
  bool closeThis = false;
};

}  // namespace vym
