#pragma once

#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace vym {

// Behind the title stands another story at each launch.
class IntroBgHandler : public engine::Component {
 public:
  static void Describe(engine::Description<IntroBgHandler, engine::Component>& it);

 protected:
  void Started() override;

 private:
  engine::Ref<engine::Node> bg;
  std::vector<int> storyList;
  static inline engine::PerLaunch<bool> updateBgThisSession{false};
};

}  // namespace vym
