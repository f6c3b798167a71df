#pragma once

#include "engine/app/PerLaunch.h"

namespace vym {

// What the trays of outfits share.
class DressSelectionBase {
 public:
  // Which list of prices the open tray uses.
  static inline engine::PerLaunch<int> dressupCostId{0};
  static inline engine::PerLaunch<bool> isDressSelectionShowing{false};
  // The message that a tray needs the room.
  static constexpr const char* CloseNoAdSlot = "CloseNoAdSlot";
};

}  // namespace vym
