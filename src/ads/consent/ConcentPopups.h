#pragma once

#include "ads/consent/GoogleCMPHandler.h"

namespace vym {

// Once in each run, when home comes: the player's consent is settled, then there are ads. Only the first
// request of an installation makes the player wait.
class ConcentPopups {
 public:
  static void HandleConcentPopups();

 private:
  static void GoOn();
  static void ShowOneTimeCMPPopup();
  static void OnClosed();
  static void OnResult(ConsentResult result);
  static void OnCMDRequestComplete();

  static inline engine::PerLaunch<bool> concentPopupsHandled{false}, isWaiting{false};
};

}  // namespace vym
