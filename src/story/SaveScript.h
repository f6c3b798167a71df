#pragma once

#include "engine/Component.h"
#include "engine/PerLaunch.h"

namespace vym {

// Saves the point that a story has reached.
class SaveScript : public engine::Component {
 public:
  void DeleteSaves() {}

  static inline engine::PerLaunch<engine::Ref<SaveScript>> instance;
};

}  // namespace vym
