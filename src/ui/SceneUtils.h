#pragma once

#include <string>

#include "engine/Action.h"

namespace vym {

class SceneUtils {
 public:
  // Calls back once, when a scene of this name is there.
  static void LoadScene(const std::string& sceneName, engine::ActionWith<std::string> Callback);
};

}  // namespace vym
