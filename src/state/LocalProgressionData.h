#pragma once

#include "state/VymPrefs.h"

namespace vym {

// What stays on this device: settings and bookkeeping.
class LocalProgressionData : public VymPrefs {
 public:
  LocalProgressionData() : VymPrefs("localgamedata") {}
  void Init() { LoadLocalData(); }
};

}  // namespace vym
