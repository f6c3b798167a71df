#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace vym {

// A way into the rewards hub. Nobody sees it while nothing can be won there. source: where it stands, as
// events name it.
class RewardsButton : public engine::Component {
 public:
  static void Describe(engine::Description<RewardsButton, engine::Component>& it);
  void OnClick();

 protected:
  void Created() override;
  std::string source;
};

}  // namespace vym
