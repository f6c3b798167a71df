#pragma once

#include <optional>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"
#include "remote/values/LiveOpsData.h"

namespace vym {

// Watches whether a story is free to play just now. Lives on the game controller's node.
class LiveOpsManager : public engine::Component {
 public:
  static void Describe(engine::Description<LiveOpsManager, engine::Component>& it);
  void Init();
  void UpdateData();
  bool IsEventReady() const;

  // Told the new state whenever the window opens or closes.
  static engine::PerLaunch<engine::Event<bool>> onEventChanged;

  std::optional<LiveOpsData> data;
  bool isEventEnabled = false;

 private:
  void Watch();
};

}  // namespace vym
