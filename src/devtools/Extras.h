#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "services/Clipboard.h"

namespace vym {

// Help for who tests the game on a device.
class Extras {
 public:
  // Of this installation, for the backend's own tools; only the clipboard ever gets it.
  static inline engine::PerLaunch<std::string> installationToken;
  static void CopyInstallationToken() { services::Clipboard::Copy(installationToken); }
};

}  // namespace vym
