#pragma once

#include <vector>

#include "engine/tree/Component.h"

namespace vym {

class TextLocalize;

// Whether one is signed in, and with which account: its sign and its name.
class LoginButtonUI : public engine::Component {
 public:
  static void Describe(engine::Description<LoginButtonUI, engine::Component>& it);
  void UpdateLoginState();

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  std::vector<engine::Ref<engine::Node>> icons;  // of Google, Facebook and Apple
  engine::Ref<TextLocalize> stateText;
};

}  // namespace vym
