#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Hides its node on the message "EscapePressed".
class PopupDisabler : public engine::Component {
 public:
  static void Describe(engine::Description<PopupDisabler, engine::Component>& it);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void OnEscape();
  bool closeThis = false;
};

}  // namespace vym
